namespace Corvel.UI.Story;

/// <summary>The map of a chapter, and what the player can do there.</summary>
public sealed class StoryViewModel : IViewModel
{
    const string NextChapterLocalizationId = "StoryView.PlayButton.NextChapter";
    const string PlayLocalizationId = "Generic.Label.Play";

    [Inject] ILocalizationProvider _localization = null!;
    [Inject] StoryProgressModel _storyProgress = null!;
    [Inject] IStoryProvider _storyProvider = null!;
    [Inject] IDiaryAvailabilityResolver _diaryAvailabilityResolver = null!;

    readonly StoryViewResourceGeneratorViewModel _resourceGenerator;

    public StoryViewModel(
        int chapterNumber, IReadOnlyList<MissionViewModel> missions, StoryViewResourceGeneratorViewModel resourceGenerator, StoryViewDifficultyViewModel difficulty) =>
        (CurrentChapterNumber, ChapterMissions, _resourceGenerator, CurrentDifficultyViewModel) = (chapterNumber, missions, resourceGenerator, difficulty);

    public int CurrentChapterNumber { get; private set; }

    /// <summary>The last mission comes first: nearer nodes cover those behind them.</summary>
    public IReadOnlyList<MissionViewModel> ChapterMissions { get; private set; }

    public StoryViewDifficultyViewModel CurrentDifficultyViewModel { get; private set; }

    public string ChapterTitle => _localization.Get("StoryChapter.Title", CurrentChapterNumber);

    public string ChapterName => _localization.Get($"StoryChapter.Name.{CurrentChapterNumber}");

    public string PlayButtonLocalizedText =>
        _localization.Get(_storyProgress.SelectedDifficultyProgress.ChapterIsCompleted ? NextChapterLocalizationId : PlayLocalizationId);

    public bool DisablePlayButton => _storyProgress.AreAllChaptersCompleted(_storyProvider, _diaryAvailabilityResolver);

    public FixedPoint ResourceGeneratorProgress => _resourceGenerator.Progress;

    public bool IsResourceGeneratorActive => _resourceGenerator.IsActive;

    [BindingUpdateInterval(1)]
    public bool IsResourceGeneratorPileFull => IsResourceGeneratorActive && _resourceGenerator.IsPileFull;

    /// <summary>The land is lit as far as this mission. Past the last one, all of it is.</summary>
    public int ReachedMission
    {
        get
        {
            var progress = _storyProgress.SelectedDifficultyProgress;
            var reached = progress.CurrentMissionNumber + (progress.ChapterIsCompleted ? 1 : 0);
            return progress.HasPlayerSeenCurrentMission ? reached : reached - 1;
        }
    }

    public void UpdateMissionViewModelState(int chapterNumber, IReadOnlyList<MissionViewModel> missions, StoryViewDifficultyViewModel difficulty) =>
        (CurrentChapterNumber, ChapterMissions, CurrentDifficultyViewModel) = (chapterNumber, missions, difficulty);
}

/// <summary>The look of the difficulty on which the player travels.</summary>
/// <param name="UnselectedDifficultiesHaveUnseenAvailableChapters">Another difficulty has a new chapter to play.</param>
public sealed record StoryViewDifficultyViewModel(
    bool IsDefaultDifficulty,
    string? DifficultyIconAssetPath,
    Color DifficultyColor,
    string? MapOverlayAssetPath,
    bool UnselectedDifficultiesHaveUnseenAvailableChapters,
    string DifficultyLabel) : IViewModel;
