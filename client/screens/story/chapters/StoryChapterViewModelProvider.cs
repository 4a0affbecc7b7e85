/*
 * Pairs the story's chapters with the diaries of each difficulty by position and makes a list
 * entry of each pair. The chapters are sorted once and used for every difficulty, while state and
 * progress come from the diary. Each list ends with a placeholder for the next chapter, so it is
 * never empty, and the chapter screen counts on that.
 */
namespace Corvel.UI.Story;

/// <summary>Lists the chapters of every difficulty.</summary>
public interface IStoryChapterViewModelProvider
{
    IReadOnlyDictionary<string, IReadOnlyList<StoryChapterViewModel>> CreateViewModels(
        IEnumerable<StoryChapterDefinition> chapterDefinitions, IEnumerable<string> difficultyIds);
}

public sealed class StoryChapterViewModelProvider : IStoryChapterViewModelProvider
{
    const string ChapterTitleLocalizationKey = "StoryChapter.Title";
    const string ChapterNameLocalizationKey = "StoryChapter.Name.";
    const string FakeChapterCoverAssetPath = "Story_Chapter_ComingSoon_Placeholder";

    [Inject] IStoryProvider _storyProvider = null!;
    [Inject] StoryProgressModel _storyProgress = null!;
    [Inject] IDiaryViewModelProvider _diaries = null!;
    [Inject] IDiaryViewDataProvider _diaryViewData = null!;
    [Inject] ILocalizationProvider _localization = null!;

    public IReadOnlyDictionary<string, IReadOnlyList<StoryChapterViewModel>> CreateViewModels(
        IEnumerable<StoryChapterDefinition> chapterDefinitions, IEnumerable<string> difficultyIds)
    {
        // The sorting decides which diary a chapter gets: the first chapter goes with the first
        // diary, the second with the second. The diaries therefore have to come in the order of
        // the chapters.
        List<StoryChapterDefinition> chapters = [.. chapterDefinitions.OrderBy(chapter => chapter.ChapterNumber)];
        // Keeps the order of the ids, so the first list in it belongs to the first difficulty. An
        // id given twice throws.
        return new OrderedDictionary<string, IReadOnlyList<StoryChapterViewModel>>(
            difficultyIds.Select(id => KeyValuePair.Create(id, CreateChapters(chapters, _diaries.GetViewModels(id)))));
    }

    /// <summary>As many chapters as the difficulty has diaries, and a glimpse of the next one.</summary>
    IReadOnlyList<StoryChapterViewModel> CreateChapters(List<StoryChapterDefinition> chapters, IReadOnlyList<DiaryViewModel> diaries) =>
        [.. chapters.Zip(diaries, CreateChapter), CreateFakeChapter(Math.Min(chapters.Count, diaries.Count) + 1)];

    StoryChapterViewModel CreateChapter(StoryChapterDefinition chapter, DiaryViewModel diary)
    {
        // The state is carried over by its number, so the diary's states and StoryChapterState
        // must keep the same values; change one only together with the other.
        var state = (StoryChapterState)diary.State;
        var number = chapter.ChapterNumber;
        // Only a current or waiting chapter gets a highlight, and only the default difficulty
        // offers videos, so the same chapter has none on the others.
        return new(
            chapter.Id, _localization.Get(ChapterTitleLocalizationKey, number), _localization.Get(ChapterNameLocalizationKey + number), number, state,
            chapter.ChapterSelectionCoverArtAddress,
            state is StoryChapterState.Current or StoryChapterState.WaitingToBeStarted ? _diaryViewData.GetChapterCoverHighlightAssetPath(diary.DiarySetId) : null,
            diary.DiarySetId == StoryProgressModel.DefaultDifficultyId ? GetVideos(number) : [],
            diary);
    }

    /// <summary>
    /// The number follows the last pair: five chapters and three diaries give three entries and a
    /// placeholder numbered 4. It has no diary, so its progress is 0 and its DifficultyId falls
    /// back on the default.
    /// </summary>
    StoryChapterViewModel CreateFakeChapter(int number) => new(
        null, _localization.Get(ChapterTitleLocalizationKey, number), _localization.Get("StoryChapter.ComingSoon"), number, StoryChapterState.Fake,
        FakeChapterCoverAssetPath, null, [], null);

    /// <summary>All of the chapters that lie behind, and what the player has come by in the present one.</summary>
    IEnumerable<StoryVideoDefinition> GetVideos(int chapterNumber)
    {
        // With the player in chapter 3 at mission 5, chapter 4 gives no videos, chapter 2 gives
        // all of its own, and chapter 3 those available at mission 5. Once chapter 3 is completed
        // it gives all of its own too.
        var current = _storyProgress.DefaultDifficultyChapter;
        if (chapterNumber > current) return [];
        return chapterNumber == current && !_storyProgress.DefaultDifficultyProgress.ChapterIsCompleted
            ? _storyProvider.GetAvailableChapterVideoDefinitions(chapterNumber, _storyProgress.DefaultDifficultyMission)
            : _storyProvider.GetChapterVideoDefinitions(chapterNumber);
    }
}
