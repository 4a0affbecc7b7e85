/*
 * Builds what the screens show of a diary from the resolvers, the progress service, the looks and
 * the localized texts. The public methods first ask the availability resolver which diaries are
 * open, so a diary it leaves out gets no view model. CreateViewModel then gathers the values for
 * each one, with helpers for state and requirement text. The results are snapshots: later progress
 * shows only in newly made view models.
 */
namespace Corvel.UI.Diaries;

/// <summary>Makes the view models of the diaries that are open to the player.</summary>
public interface IDiaryViewModelProvider
{
    IEnumerable<DiaryViewModel> GetViewModels(int chapterNumber);

    /// <summary>Chapter by chapter.</summary>
    IReadOnlyList<DiaryViewModel> GetViewModels(string diarySetId);

    DiaryViewModel? FindViewModel(int chapterNumber, string diarySetId);
}

public sealed class DiaryViewModelProvider : IDiaryViewModelProvider
{
    const string VerticalAndHorizontalProgressRequirementKey = "Diary.Requirement.Description.A";
    const string VerticalProgressRequirementKey = "Diary.Requirement.Description.B";
    const string HorizontalProgressRequirementKey = "Diary.Requirement.Description.C";
    const string GenericProgressRequirementKey = "Diary.Requirement.Description.D";
    const string DiaryMissionProgressLabelKey = "Diary.Difficulty.Chapter.MissionProgress";

    /// <summary>
    /// Nothing in this class assigns these fields. They are null until injection has filled them,
    /// so a constructor could not use them.
    /// </summary>
    [Inject] IDiaryAvailabilityResolver _availabilityResolver = null!;
    [Inject] IDiaryStateResolver _stateResolver = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] IDiaryProgressService _progressService = null!;
    [Inject] IDiaryViewDataProvider _viewData = null!;
    [Inject] ILoggingService _logger = null!;
    [Inject] IStoryProvider _story = null!;
    [Inject] PlayerModel _player = null!;

    /// <summary>
    /// Runs lazily: the view models are made while the caller enumerates, and made anew each time
    /// it does.
    /// </summary>
    public IEnumerable<DiaryViewModel> GetViewModels(int chapterNumber) =>
        _availabilityResolver.GetAvailableDiariesOfChapter(chapterNumber).Select(CreateViewModel);

    /// <summary>
    /// Sorted and collected at once, so unlike the overload by chapter the result can be read
    /// repeatedly without being rebuilt.
    /// </summary>
    public IReadOnlyList<DiaryViewModel> GetViewModels(string diarySetId) =>
        [.. _availabilityResolver.GetAvailableDiariesOfSet(diarySetId).OrderBy(diary => diary.ChapterNumber).Select(CreateViewModel)];

    /// <summary>
    /// Null means either that the chapter has no available diary or that none of them belongs to
    /// the set. The two warnings tell these cases apart.
    /// </summary>
    public DiaryViewModel? FindViewModel(int chapterNumber, string diarySetId)
    {
        var diaries = _availabilityResolver.GetAvailableDiariesOfChapter(chapterNumber).ToList();
        if (diaries.Count == 0)
        {
            _logger.Warn(() => "No available diaries found.");
            return null;
        }
        if (diaries.Find(diary => diary.DiarySetId == diarySetId) is { } found) return CreateViewModel(found);
        _logger.Warn(() => $"No diary found with diarySetId: {diarySetId}");
        return null;
    }

    DiaryViewModel CreateViewModel(AvailableDiary diary)
    {
        var (set, chapter) = (diary.DiarySetId, diary.ChapterNumber);
        var difficulty = GetDifficultyName(set);
        // The arguments go by position, and several neighbours are strings, so two swapped ones
        // would still compile. Three of five milestones reached gives the text "3/5".
        return new(
            chapter, set, _stateResolver.CanDiaryBePlayed(diary),
            (float)_progressService.GetProgress(set, chapter),
            _localization.Get(DiaryMissionProgressLabelKey),
            $"{_progressService.GetReachedMilestoneCount(set, chapter)}/{_progressService.GetMilestoneCount(set, chapter)}",
            GetState(diary), difficulty, _viewData.GetDifficultyColor(set),
            _viewData.GetDifficultyIconAssetPath(set), _viewData.GetDifficultyIndicatorAssetPath(set), _viewData.GetTransitionBackgroundPath(set),
            _localization.Get("Story.ChapterAndDifficulty", chapter, difficulty),
            GetRequirement(diary), _viewData.GetDifficultyCharacterPath(set))
        {
            WaitsForLongRoad = WaitsForLongRoad(diary),
        };
    }

    /// <summary>
    /// The first match wins: a diary that is both waiting and locked shows as WaitingToBeStarted,
    /// and Current is what remains when no check holds.
    /// </summary>
    DiaryState GetState(AvailableDiary diary) =>
        _stateResolver.IsDiaryWaitingToBeStarted(diary) ? DiaryState.WaitingToBeStarted
        : _stateResolver.IsDiaryLocked(diary) ? DiaryState.Locked
        : _stateResolver.IsDiaryCompleted(diary) ? DiaryState.Completed
        : DiaryState.Current;

    /// <summary>
    /// A diary that can't be played, or has no definition, never waits. Otherwise the player is
    /// asked about a level: an offset of 20 in mission 1 and a shift of 10 give 20 + 10 + 1 = 31.
    /// </summary>
    bool WaitsForLongRoad(AvailableDiary diary) =>
        _stateResolver.CanDiaryBePlayed(diary)
        && _story.TryGetDiaryDefinition(diary.DiarySetId, diary.ChapterNumber, out var definition)
        && _player.WaitsForLongRoad(_story.GetChapterMissionDefinition(diary.ChapterNumber, 1).EnemyLevelOffset + definition.LevelOffsetShift + 1);

    /// <summary>What is still missing before the diary opens, or before anybody can win there.</summary>
    string GetRequirement(AvailableDiary diary)
    {
        // Comes before the criteria, since a diary that waits can already be played and its
        // criteria would not explain the delay.
        if (WaitsForLongRoad(diary)) return _localization.Get("BrenmoorHero.Ahead");
        var key = (_stateResolver.VerticalProgressCriteriaIsMet(diary), _stateResolver.HorizontalProgressCriteriaIsMet(diary)) switch
        {
            (false, false) => VerticalAndHorizontalProgressRequirementKey,
            (false, true) => VerticalProgressRequirementKey,
            (true, false) => HorizontalProgressRequirementKey,
            (true, true) => GenericProgressRequirementKey,
        };
        var previous = _stateResolver.TryGetPreviousDiarySetId(diary, out var id) ? GetDifficultyName(id) : "";
        // Every key gets the same three arguments, whether its text uses them or not. For chapter
        // 3 they are 2, 3 and the name of the previous difficulty, which is empty if there is no
        // previous set.
        return _localization.Get(key, diary.ChapterNumber - 1, diary.ChapterNumber, previous);
    }

    string GetDifficultyName(string diarySetId) => _localization.Get(_viewData.GetDifficultyLocalizationKey(diarySetId)!);
}
