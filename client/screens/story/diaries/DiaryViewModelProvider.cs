namespace Corvel.UI.Diaries;

using Brox.Sdk;
using Corvel.Model.Story;
using Orlend.Sdk.Globalization;
using Orlend.Sdk.Ioc;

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

    [Inject] IDiaryAvailabilityResolver availabilityResolver = null!;
    [Inject] IDiaryStateResolver stateResolver = null!;
    [Inject] ILocalizationProvider localization = null!;
    [Inject] IDiaryProgressService progressService = null!;
    [Inject] IDiaryViewDataProvider viewData = null!;
    [Inject] ILoggingService logger = null!;

    public IEnumerable<DiaryViewModel> GetViewModels(int chapterNumber) =>
        availabilityResolver.GetAvailableDiariesOfChapter(chapterNumber).Select(CreateViewModel);

    public IReadOnlyList<DiaryViewModel> GetViewModels(string diarySetId) =>
        [.. availabilityResolver.GetAvailableDiariesOfSet(diarySetId).OrderBy(diary => diary.ChapterNumber).Select(CreateViewModel)];

    public DiaryViewModel? FindViewModel(int chapterNumber, string diarySetId)
    {
        var diaries = availabilityResolver.GetAvailableDiariesOfChapter(chapterNumber).ToList();
        if (diaries.Count == 0)
        {
            logger.Warn(() => "No available diaries found.");
            return null;
        }
        if (diaries.Find(diary => diary.DiarySetId == diarySetId) is { } found) return CreateViewModel(found);
        logger.Warn(() => $"No diary found with diarySetId: {diarySetId}");
        return null;
    }

    DiaryViewModel CreateViewModel(AvailableDiary diary)
    {
        var (set, chapter) = (diary.DiarySetId, diary.ChapterNumber);
        var difficulty = GetDifficultyName(set);
        return new(
            chapter, set, stateResolver.CanDiaryBePlayed(diary),
            (float)progressService.GetProgress(set, chapter),
            localization.Get(DiaryMissionProgressLabelKey),
            $"{progressService.GetReachedMilestoneCount(set, chapter)}/{progressService.GetMilestoneCount(set, chapter)}",
            GetState(diary), difficulty, viewData.GetDifficultyColor(set),
            viewData.GetDifficultyIconAssetPath(set), viewData.GetDifficultyIndicatorAssetPath(set), viewData.GetTransitionBackgroundPath(set),
            $"{localization.Get("Story.Chapter")} {chapter}, {difficulty}",
            GetRequirement(diary), viewData.GetDifficultyCharacterPath(set));
    }

    DiaryState GetState(AvailableDiary diary) =>
        stateResolver.IsDiaryWaitingToBeStarted(diary) ? DiaryState.WaitingToBeStarted
        : stateResolver.IsDiaryLocked(diary) ? DiaryState.Locked
        : stateResolver.IsDiaryCompleted(diary) ? DiaryState.Completed
        : DiaryState.Current;

    /// <summary>What is still missing before the diary opens.</summary>
    string GetRequirement(AvailableDiary diary)
    {
        var key = (stateResolver.VerticalProgressCriteriaIsMet(diary), stateResolver.HorizontalProgressCriteriaIsMet(diary)) switch
        {
            (false, false) => VerticalAndHorizontalProgressRequirementKey,
            (false, true) => VerticalProgressRequirementKey,
            (true, false) => HorizontalProgressRequirementKey,
            (true, true) => GenericProgressRequirementKey,
        };
        var previous = stateResolver.TryGetPreviousDiarySetId(diary, out var id) ? GetDifficultyName(id) : "";
        return localization.Get(key, diary.ChapterNumber - 1, diary.ChapterNumber, previous);
    }

    string GetDifficultyName(string diarySetId) => localization.Get(viewData.GetDifficultyLocalizationKey(diarySetId)!);
}
