namespace Corvel.UI.Story;

/// <summary>The map of a chapter, and what the player can do there.</summary>
public sealed class StoryViewModel : IViewModel
{
    const string NextChapterLocalizationId = "StoryView.PlayButton.NextChapter";
    const string PlayLocalizationId = "Generic.Label.Play";
    const string PortalState = "PortalState";

    [Inject] ILocalizationProvider _localization = null!;
    [Inject] StoryProgressModel _storyProgress = null!;
    [Inject] IStoryProvider _storyProvider = null!;
    [Inject] IDiaryAvailabilityResolver _diaryAvailabilityResolver = null!;
    [Inject] IDiaryStateResolver _diaryStateResolver = null!;
    [Inject] IAvailabilityResolverModel _availabilityResolver = null!;
    [Inject] CommandPipeline _pipeline = null!;
    [Inject] Neighbours _neighbours = null!;

    readonly StoryViewResourceGeneratorViewModel _resourceGenerator;
    readonly StoryViewPortalViewModel _portal;

    public StoryViewModel(
        int chapterNumber, IReadOnlyList<MissionViewModel> missions, StoryViewResourceGeneratorViewModel resourceGenerator, StoryViewPortalViewModel portal,
        StoryViewDifficultyViewModel difficulty)
    {
        (CurrentChapterNumber, ChapterMissions, CurrentDifficultyViewModel) = (chapterNumber, missions, difficulty);
        (_resourceGenerator, _portal) = (resourceGenerator, portal);
    }

    public int CurrentChapterNumber { get; private set; }

    /// <summary>The last mission comes first: nearer nodes cover those behind them.</summary>
    public IReadOnlyList<MissionViewModel> ChapterMissions { get; private set; }

    public StoryViewDifficultyViewModel CurrentDifficultyViewModel { get; private set; }

    /// <summary>Whoever travels through a diary reads its name here.</summary>
    public string ChapterTitle => CurrentDifficultyViewModel.IsDefaultDifficulty
        ? _localization.Get("StoryChapter.Title", CurrentChapterNumber)
        : _localization.Get("StoryChapter.Title.Diary", _localization.Get(CurrentDifficultyViewModel.DifficultyLocalizationKey), CurrentChapterNumber);

    public string ChapterName => _localization.Get($"StoryChapter.Name.{CurrentChapterNumber}");

    public string PlayButtonLocalizedText =>
        _localization.Get(_storyProgress.SelectedDifficultyProgress.ChapterIsCompleted ? NextChapterLocalizationId : PlayLocalizationId);

    public bool DisablePlayButton => _storyProgress.AreAllChaptersCompleted(_storyProvider, _diaryAvailabilityResolver);

    /// <summary>After the last mission the story goes on in the diaries.</summary>
    public bool ShowsDiaries => HasDiaries && _diaryStateResolver.CanAnyBePlayed(_diaryAvailabilityResolver);

    /// <summary>All of them have been read. One can still leaf through them.</summary>
    public bool ShowsOldDiaries => HasDiaries && !ShowsDiaries;

    bool HasDiaries => DisablePlayButton && _availabilityResolver.IsFeatureUnlocked(FeatureUnlock.PlayableDiaries);

    /// <summary>Set while the next mission is the chapter's last.</summary>
    public string? FinalMissionText => ChapterMissions.FirstOrDefault(mission => mission.MissionState == NodeActiveState.Current)?.FinalMissionText;

    public bool HasFinalMissionText => FinalMissionText is not null;

    /// <summary>The gate's clock hangs beside the map once the gate is known.</summary>
    public bool ShowsPortal => Doors.LeadsSomewhere(PortalState) && _availabilityResolver.IsFeatureUnlocked(FeatureUnlock.Portal);

    [BindingUpdateInterval(1)]
    public string TimeUntilNextPortalRun => _portal.TimeUntilNextRun;

    [BindingUpdateInterval(1)]
    public bool IsPortalOnCooldown => _portal.IsOnCooldown;

    public FixedPoint ResourceGeneratorProgress => _resourceGenerator.Progress;

    /// <summary>The part of the way until it is full.</summary>
    [BindingUpdateInterval(60)]
    public FixedPoint ResourceGeneratorFill => _resourceGenerator.Fill;

    public bool IsResourceGeneratorActive => _resourceGenerator.IsActive;

    [BindingUpdateInterval(1)]
    public bool IsResourceGeneratorPileFull => IsResourceGeneratorActive && _resourceGenerator.IsPileFull;

    /// <summary>Whom the player has chosen to be, in the settings.</summary>
    [BindingUpdateInterval(1)]
    public string LeaderPicture => _neighbours.Find(_pipeline.PublicId).AvatarPath;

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
    string DifficultyLocalizationKey) : IViewModel;
