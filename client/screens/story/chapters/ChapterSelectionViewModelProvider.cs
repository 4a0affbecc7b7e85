/*
 * Puts together the view model of the chapter screen from the story and diary services.
 * CreateViewModel settles the difficulty ids first, has the chapters made for them, and derives
 * each difficulty's numbers from its chapters, so that the selection and the dictionary of
 * chapters share the same ids. FindChapterDiaryViewModel serves the title page shown on a change
 * of difficulty.
 */
namespace Corvel.UI.Story;

/// <summary>Makes what the screen of chapters shows.</summary>
public interface IChapterSelectionViewModelProvider
{
    ChapterSelectionViewModel CreateViewModel();

    ChapterDiaryViewModel? FindChapterDiaryViewModel(string difficultyId, int chapterNumber);
}

public sealed class ChapterSelectionViewModelProvider : IChapterSelectionViewModelProvider
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] IStoryProvider _storyProvider = null!;
    [Inject] StoryProgressModel _storyProgressModel = null!;
    [Inject] IDiaryViewDataProvider _diaryViewData = null!;
    [Inject] IDiaryAvailabilityResolver _diaryAvailability = null!;
    [Inject] IStoryChapterViewModelProvider _chapters = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] IDiaryViewModelProvider _diaries = null!;
    [Inject] IAvailabilityResolverModel _availabilityResolver = null!;

    public ChapterSelectionViewModel CreateViewModel()
    {
        var hasDiaries = _availabilityResolver.IsFeatureUnlocked(FeatureUnlock.PlayableDiaries);
        // Before diaries are unlocked the default difficulty is the only one listed, and the same
        // flag lets the screen skip the chapter details.
        List<string> difficulties = hasDiaries ? [.. _diaryAvailability.GetAvailableDiarySetIds()] : [StoryProgressModel.DefaultDifficultyId];
        var chapters = _chapters.CreateViewModels(_storyProvider.GetChapterDefinitions(), difficulties);
        // If the player's difficulty is not in the list, IndexOf gives -1, and Max turns that into
        // the first entry.
        var selection = new DifficultySelectionViewModel(
            difficulties.ConvertAll(id => CreateDifficultyViewModel(id, chapters[id])), Math.Max(0, difficulties.IndexOf(_storyProgressModel.CurrentDifficultyId)));
        var viewModel = new ChapterSelectionViewModel(chapters, selection, skipChapterDetailsWhenEnteringNextChapter: !hasDiaries);
        _iocContainer.Inject(viewModel);
        return viewModel;
    }

    /// <summary>
    /// Null when either the chapter or its diary on that difficulty is missing; the caller has to
    /// expect that.
    /// </summary>
    public ChapterDiaryViewModel? FindChapterDiaryViewModel(string difficultyId, int chapterNumber) =>
        _storyProvider.FindChapterDefinition(chapterNumber) is { } chapter && _diaries.FindViewModel(chapterNumber, difficultyId) is { } diary
            ? new(chapter, diary)
            : null;

    /// <summary>
    /// The placeholder is left out of the total: two completed chapters among five real ones and a
    /// placeholder give "(2/5)". The open chapter is the first that is current or waiting, and 0
    /// when there is none. A difficulty without stored progress counts as 0 seen.
    /// </summary>
    DifficultyViewModel CreateDifficultyViewModel(string id, IReadOnlyList<StoryChapterViewModel> chapters) => new(
        id,
        _localization.Get(_diaryViewData.GetDifficultyLocalizationKey(id)!),
        $"({chapters.Count(chapter => chapter.IsCompleted)}/{chapters.Count(chapter => !chapter.IsFake)})",
        _diaryViewData.GetDifficultyChapterSelectionHeaderAssetPath(id),
        _diaryViewData.GetDifficultyChapterSelectionBackgroundAssetPath(id),
        _diaryViewData.GetDifficultyChapterSelectionTitleRibbonAssetPath(id),
        _diaryViewData.GetDifficultySelectionBannerAssetPath(id),
        chapters.FirstOrDefault(chapter => chapter.IsHere)?.ChapterNumber ?? 0,
        _storyProgressModel.TryGetProgressForDifficulty(id, out var progress) ? progress.HighestSeenAvailableChapter : 0);
}
