/*
 * Runs the list of chapters: it makes the view model at the start, answers client commands by
 * changing it and binding again, and leaves for the map. Turning the pages changes only the shown
 * difficulty and ViewedDiarySetId; the difficulty that the player is on changes in
 * EnterStoryAsync. When diaries are unlocked, each difficulty that comes into view has its open
 * chapter stored as seen by a command, and the view models then take over the stored numbers.
 */
namespace Corvel.UI.Story;

/// <summary>Lists the chapters of the story, difficulty by difficulty. From here the player travels on.</summary>
public sealed class ChapterSelectionViewController : CorvelViewControllerBase
{
    /// <summary>So long the title page of a diary is read. Then the map comes below it, and it goes.</summary>
    const int TitlePageMs = 2000;

    [Inject] StoryProgressModel _storyProgressModel = null!;
    [Inject] ViewedDiaryService _viewedDiaryService = null!;
    [Inject] IChapterSelectionViewModelProvider _viewModelProvider = null!;
    [Inject(optional: true)] VideoPlayerBehavior? _videoPlayer = null;

    [Setting] CorvelScrollList _chapterList = null!;

    ChapterSelectionViewModel _viewModel = null!;

    /// <summary>
    /// The finished difficulty is skipped before anything is stored as seen, so that the mark goes
    /// to the difficulty that the player really gets to look at.
    /// </summary>
    public override Task InitializeAsync()
    {
        _viewModel = _viewModelProvider.CreateViewModel();
        SkipFinishedDifficulty();
        OverrideViewModel(_viewModel);
        UpdateHighestSeenAvailableChapter();
        return base.InitializeAsync();
    }

    public override void StartState()
    {
        base.StartState();
        FocusOnChapter();
    }

    public override Task FinalizeAsync()
    {
        _viewedDiaryService.ViewedDiarySetId = null;
        return base.FinalizeAsync();
    }

    // --- What the player asks for ---

    public async Task HandleSelectChapterClientCommand(SelectChapterClientCommand command)
    {
        // A command without a chapter, or with the placeholder that ends each list, does nothing.
        if (command.Chapter is not { IsFake: false } chapter) return;
        // With one difficulty, a waiting chapter is entered at once if it is the first or the one
        // before it is completed: chapter 4 needs chapter 3. Every other chapter opens its
        // details.
        if (_viewModel.SkipChapterDetailsWhenEnteringNextChapter && CanStartChapter(chapter))
        {
            await EnterStoryAsync(chapter.DifficultyId);
            return;
        }
        _viewModel.OpenChapterDetails(chapter);
        Bind();
    }

    public Task HandleSelectStoryDifficultyClientCommand(SelectStoryDifficultyClientCommand command) => EnterStoryAsync(command.DifficultyId);

    public void HandleViewNextDifficultyClientCommand(ViewNextDifficultyClientCommand command) => ChangeShownDifficulty(1);

    public void HandleViewPreviousDifficultyClientCommand(ViewPreviousDifficultyClientCommand command) => ChangeShownDifficulty(-1);

    /// <summary>
    /// Without a video player the conditional call gives null, and a completed task takes its
    /// place.
    /// </summary>
    public Task HandlePlayVideoClientCommand(PlayVideoClientCommand command) => TryRunExclusiveActionAsync(
        () => _videoPlayer?.PlayVideoWithAddressableAssetAsync(command.VideoAddress, StateMachine.GetCancellationToken()) ?? Task.CompletedTask, nameof(PlayVideoClientCommand));

    /// <summary>
    /// Goes back one step at a time: open details close first, and only from the bare list does the
    /// player return to the map.
    /// </summary>
    public async Task HandleBackClientCommand(BackClientCommand command)
    {
        if (!_viewModel.IsShowingDetails)
        {
            await GoToStoryViewAsync();
            return;
        }
        _viewModel.CloseChapterDetails();
        _viewedDiaryService.ViewedDiarySetId = null;
        Bind();
    }

    // --- Difficulties ---

    /// <summary>Whoever has nothing left to play here came for the diaries that still wait.</summary>
    void SkipFinishedDifficulty()
    {
        var selection = _viewModel.DifficultySelection;
        if (selection.ShownDifficulty is not { CurrentlyAvailableChapter: 0 }) return;
        // The first difficulty in the list with an open chapter is taken, be it before or after
        // the shown one.
        var waiting = selection.Difficulties.ToList().FindIndex(difficulty => difficulty.CurrentlyAvailableChapter > 0);
        // The index moves by a difference: from 2 to a waiting 0 it is -2. When none waits,
        // FindIndex gives -1 and the finished difficulty stays in view.
        if (waiting >= 0) selection.IncrementShownDifficultyIndex(waiting - selection.ShownDifficultyIndex);
    }

    /// <summary>
    /// The index has to move first, because the viewed id, the seen chapter and the focus are all
    /// read from the difficulty then shown. At either end the index is clamped, and the same
    /// difficulty is simply shown again.
    /// </summary>
    void ChangeShownDifficulty(int difficultyIndexIncrement)
    {
        _viewModel.DifficultySelection.IncrementShownDifficultyIndex(difficultyIndexIncrement);
        _viewModel.DifficultySelection.SetIsBrowsingDifficulties(true);
        _viewedDiaryService.ViewedDiarySetId = _viewModel.DifficultySelection.ShownDifficultyId;
        UpdateHighestSeenAvailableChapter();
        Bind();
        FocusOnChapter();
    }

    /// <summary>Where the player can go on, else where he has been last.</summary>
    void FocusOnChapter()
    {
        var chapters = _viewModel.Chapters;
        // The first entry is there even on a difficulty without diaries, since the provider ends
        // each list with a placeholder.
        var chosen = chapters.FirstOrDefault(chapter => chapter.IsHere) ?? chapters.LastOrDefault(chapter => chapter.IsCompleted) ?? chapters[0];
        // The scroll list gets the position in the list, which starts at 0, and not the chapter
        // number.
        _chapterList.ScrollContentTo(chapters.Index().First(chapter => chapter.Item == chosen).Index);
    }

    /// <summary>What the player has seen here is no news on the map any more.</summary>
    void UpdateHighestSeenAvailableChapter()
    {
        if (!AvailabilityResolver.IsFeatureUnlocked(FeatureUnlock.PlayableDiaries)) return;
        var chapters = _viewModel.Chapters;
        // Chosen as in FocusOnChapter, but without falling back on the first entry: where nothing
        // is open or completed, 0 is stored and no chapter counts as seen.
        var seen = chapters.FirstOrDefault(chapter => chapter.IsHere) ?? chapters.LastOrDefault(chapter => chapter.IsCompleted);
        CommandPipeline.ExecuteCommand(new UpdateHighestSeenAvailableChapterCommand(
            _storyProgressModel, _viewModel.DifficultySelection.ShownDifficultyId!, seen?.ChapterNumber ?? 0));
        // The difficulty view models hold copies of these numbers, so they are read again after
        // the command; otherwise the marks for unseen chapters would stay as they were.
        _viewModel.DifficultySelection.UpdateHighestSeenAvailableChapters(_storyProgressModel);
    }

    // --- Travelling on ---

    bool CanStartChapter(StoryChapterViewModel chapter) =>
        chapter.IsWaitingToBeStarted && (chapter.ChapterNumber == 1 || _viewModel.GetChapterWithChapterNumber(chapter.ChapterNumber - 1).IsCompleted);

    /// <summary>
    /// The order matters: the switch comes first, because the steps after it read the progress of
    /// the selected difficulty. The title page is shown only when the difficulty changes, and the
    /// map follows in either case.
    /// </summary>
    async Task EnterStoryAsync(string difficultyId)
    {
        var isAnother = _storyProgressModel.CurrentDifficultyId != difficultyId;
        if (isAnother) CommandPipeline.ExecuteCommand(new SetStoryDifficultyCommand(Player, difficultyId));
        // The title page names the chapter that opens.
        UpdateChapterProgressIfNeeded();
        if (isAnother) await ShowDifficultyTransitionAsync(difficultyId, _storyProgressModel.SelectedDifficultyProgress.CurrentChapterNumber);
        await GoToStoryViewAsync();
    }

    /// <summary>
    /// Moves on only from a completed chapter; one that is still being played is entered again as
    /// it stands.
    /// </summary>
    void UpdateChapterProgressIfNeeded()
    {
        if (_storyProgressModel.SelectedDifficultyProgress.ChapterIsCompleted)
            CommandPipeline.ExecuteCommand(FinishedChapter.Leave(_storyProgressModel, Player));
    }

    /// <summary>Ends while the title page still covers everything.</summary>
    async Task ShowDifficultyTransitionAsync(string difficultyId, int chapterNumber)
    {
        // Without a chapter or a diary for the title page the transition is left out, and the
        // caller still goes on to the map.
        if (_viewModelProvider.FindChapterDiaryViewModel(difficultyId, chapterNumber) is not { } viewModel)
        {
            Log.Error(() => $"Couldn't find a ChapterDiaryViewModel with given data: Difficulty Id: {difficultyId}, Chapter Number: {chapterNumber}.");
            return;
        }
        // The task is kept and not awaited here, because the list below has to be changed while
        // the page is open.
        var titlePage = OpenPopupAsync("StoryDifficultyTransitionPopup", viewModel);
        // Until the popup has finished coming in, the closing of the details would be visible
        // behind it.
        await WaitForPopupTransitions(StateMachine.GetCancellationToken());
        // The chapter that was looked at has gone when the title page does.
        _viewModel.CloseChapterDetails();
        Bind();
        // Goes on at whichever comes first, the end of the popup's task or the 2000 ms.
        await Task.WhenAny(titlePage, Loop.Delay(TitlePageMs, StateMachine.GetCancellationToken()));
    }

    Task GoToStoryViewAsync() => ChangeStateAsync(new("StoryState", CommandStateChangeType.Route, "MetaState/StoryState"));
}
