/*
 * Holds the chapter lists of all difficulties by id, and the chapter whose details are open.
 * Chapters is looked up through DifficultySelection at each access, so turning to another
 * difficulty changes the list with no further step here. ShownChapterViewModel does not follow: it
 * stays until OpenChapterDetails sets another.
 */
namespace Corvel.UI.Story;

/// <summary>The chapters of the shown difficulty, and the one that the player looks at more closely.</summary>
public sealed class ChapterSelectionViewModel : IViewModel
{
    readonly IReadOnlyDictionary<string, IReadOnlyList<StoryChapterViewModel>> _chaptersByDifficultyId;

    [Inject(optional: true)] ITutorialController? _tutorialController = null;

    public ChapterSelectionViewModel(
        IReadOnlyDictionary<string, IReadOnlyList<StoryChapterViewModel>> chaptersByDifficultyId,
        DifficultySelectionViewModel difficultySelection, bool skipChapterDetailsWhenEnteringNextChapter)
    {
        difficultySelection.ThrowIfNull("");
        _chaptersByDifficultyId = chaptersByDifficultyId;
        (DifficultySelection, SkipChapterDetailsWhenEnteringNextChapter) = (difficultySelection, skipChapterDetailsWhenEnteringNextChapter);
        // Chapters reads both the dictionary and the selection, so this has to come after their
        // assignment. The list must hold at least one entry.
        ShownChapterViewModel = Chapters[0];
    }

    public DifficultySelectionViewModel DifficultySelection { get; }

    /// <summary>
    /// With no difficulty shown, the first list in the dictionary is used. A shown id must be among
    /// the keys, or the lookup throws.
    /// </summary>
    public IReadOnlyList<StoryChapterViewModel> Chapters =>
        DifficultySelection.ShownDifficultyId is { Length: > 0 } id ? _chaptersByDifficultyId[id] : _chaptersByDifficultyId.First().Value;

    public StoryChapterViewModel ShownChapterViewModel { get; private set; }

    public bool IsShowingDetails { get; private set; }

    /// <summary>With one difficulty there is nothing to choose about the next chapter.</summary>
    public bool SkipChapterDetailsWhenEnteringNextChapter { get; }

    /// <summary>Nobody asks about diaries before the first one has turned up.</summary>
    public bool HasDiaries => !SkipChapterDetailsWhenEnteringNextChapter;

    public bool ShouldShowNextChapterButton => NextChapter is not null;

    /// <summary>
    /// Null once diaries are unlocked, even if a chapter waits; the button for the next chapter
    /// then stays away.
    /// </summary>
    public StoryChapterViewModel? NextChapter =>
        SkipChapterDetailsWhenEnteringNextChapter ? Chapters.FirstOrDefault(chapter => chapter.IsWaitingToBeStarted) : null;

    public bool IsTutorialRunning => _tutorialController is { IsRunning: true };

    /// <summary>
    /// Throws when the shown difficulty has no such chapter.
    /// </summary>
    public StoryChapterViewModel GetChapterWithChapterNumber(int chapterNumber) => Chapters.First(chapter => chapter.ChapterNumber == chapterNumber);

    public void OpenChapterDetails(StoryChapterViewModel chapter) => (ShownChapterViewModel, IsShowingDetails) = (chapter, true);

    /// <summary>
    /// The chapter itself is kept, so ShownChapterViewModel is never empty.
    /// </summary>
    public void CloseChapterDetails() => IsShowingDetails = false;
}
