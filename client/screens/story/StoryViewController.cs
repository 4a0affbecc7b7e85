namespace Corvel.UI.Story;

/// <summary>The map of the chapter that the player is travelling. From here the next mission begins, and here the team comes back to.</summary>
public sealed class StoryViewController : CorvelViewControllerBase
{
    const string StoryState = "StoryState";
    const string RoutingKey = "Routing";
    const string RoutingToNextMission = "ExecuteInitMissionClientCommandAsync";

    [Inject] StoryProgressModel _storyProgressModel = null!;
    [Inject] IStoryProvider _storyProvider = null!;
    [Inject] IDiaryAvailabilityResolver _diaryAvailabilityResolver = null!;
    [Inject] IAddressableResourceService _addressableResourceService = null!;

    /// <summary>Holds the map. What the template shows there is only a sample.</summary>
    [Setting] SceneObject _chapterContent = null!;

    StoryViewModel? _currentStoryViewModel;
    LoadedResource<SceneObject> _chapterMapAsset;
    SceneObject? _chapterMapInstance;
    StoryMapProgressAnimationData? _currentMapAnimationData;
    bool _isCommandListenerInitialized;

    // --- Coming and going ---

    public override async Task InitializeAsync()
    {
        LeaveFinishedChapterIfStuck();
        await SetupViewAsync();
        await base.InitializeAsync();
        if (StateContext?.Routing?.Parameters?.TryGetValue(RoutingKey, out var wish) == true && wish == RoutingToNextMission) InitMissionAsync().Forget();
    }

    public override void StartState()
    {
        base.StartState();
        if (_isCommandListenerInitialized) return;
        _isCommandListenerInitialized = true;
        CommandPipeline.OnCommandExecuted += OnCommandExecuted;
    }

    public override void ResumeState() => ResumeAsync().Forget();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (_isCommandListenerInitialized) CommandPipeline.OnCommandExecuted -= OnCommandExecuted;
        _chapterMapAsset.Dispose();
    }

    async Task ResumeAsync()
    {
        // The team sets out when the player can see it.
        if (!await AsyncUtilities.TryWaitForConditionAsync(() => !IsAlive || Owner.ActiveInTree, StateMachine.GetCancellationToken())) return;
        await SetupViewAsync();
        if (!IsAlive) return;
        _currentMapAnimationData?.TriggerAnimation();
        InitializeDataContext(_currentStoryViewModel);
        CheckGenericRewardsAsync().Forget();
    }

    // --- What the player asks for ---

    public Task HandleInitMissionClientCommandAsync(InitMissionClientCommand command) => InitMissionAsync();

    public void HandleEnterChapterSelectionClientCommand(EnterChapterSelectionClientCommand command) => EnterChapterSelection();

    public void HandleGoToNormalModeClientCommand(GoToNormalModeClientCommand command)
    {
        CommandPipeline.ExecuteCommand(new InitializeStoryDifficultyForSessionCommand(Player, AvailabilityResolver));
        OpenStateAsync("MetaState", StoryState).Forget();
    }

    /// <summary>A tap during a change of screens counts once the change is over.</summary>
    async Task InitMissionAsync()
    {
        while (StateMachine.ChangingState) await Loop.NextFrame();
        if (AreAllChaptersCompleted) return;
        if (_storyProgressModel.SelectedDifficultyProgress.ChapterIsCompleted && IsChapterSelectionAvailable)
        {
            EnterChapterSelection();
            return;
        }
        CommandPipeline.ExecuteCommand(new InitializeCurrentStoryMissionCommand(Player.CurrentMission, _storyProgressModel, Player));
        var team = Player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);
        await StateMachine.EnterAsync("MissionDetailsState", new MissionInitializationData(Player.CurrentMission, team, Player.MainInventory, opponentName: null));
    }

    void EnterChapterSelection() =>
        ChangeStateAsync(new("StoryChapterSelectionState", CommandStateChangeType.Route, "MetaState/StoryChapterSelectionState")).Forget();

    // --- The view ---

    async Task SetupViewAsync()
    {
        var chapter = _storyProvider.GetChapterDefinition(_storyProgressModel.SelectedDifficultyProgress.CurrentChapterNumber);
        var map = await ShowMapAsync(chapter);
        _currentMapAnimationData = StoryViewProgressHelper.UpdateMapProgress(map, _storyProgressModel, OnMapAnimationsCompleted);
        if (_currentStoryViewModel is null) _currentStoryViewModel = StoryViewModelHelper.CreateViewModel(chapter, IocContainer);
        else StoryViewModelHelper.UpdateViewModelState(_currentStoryViewModel, chapter, IocContainer);
        foreach (var mission in _currentStoryViewModel.ChapterMissions)
        {
            if (mission.MissionId == _currentMapAnimationData?.PreviousAnimatedNodeId) _currentMapAnimationData.SetPreviousNodeViewModel(mission);
            else if (mission.MissionId == _currentMapAnimationData?.CurrentAnimatedNodeId) _currentMapAnimationData.SetCurrentNodeViewModel(mission);
        }
        OverrideViewModel(_currentStoryViewModel);
    }

    async Task<SceneObject> ShowMapAsync(StoryChapterDefinition chapter)
    {
        if (_chapterMapInstance?.Name == chapter.PrefabName) return _chapterMapInstance!;
        var asset = await _addressableResourceService.LoadResource<SceneObject>(chapter.PrefabAsset, this, StateMachine.GetCancellationToken());
        _chapterMapAsset.Dispose();
        _chapterMapAsset = asset;
        foreach (var earlier in _chapterContent.Children.ToArray()) earlier.DestroyNow();
        _chapterMapInstance = asset.Asset!.Copy(_chapterContent);
        _chapterMapInstance.Name = chapter.PrefabName!;
        return _chapterMapInstance;
    }

    void OnMapAnimationsCompleted()
    {
        CommandPipeline.ExecuteCommand(new SetCurrentStoryMissionAsSeenCommand(_storyProgressModel));
        _currentMapAnimationData = null;
        Bind();
    }

    // --- The story itself ---

    bool AreAllChaptersCompleted => _storyProgressModel.AreAllChaptersCompleted(_storyProvider, _diaryAvailabilityResolver);

    bool IsChapterSelectionAvailable => AvailabilityResolver.IsFeatureUnlocked(FeatureUnlock.StoryChapterSelection);

    /// <summary>Without a choice of chapters nobody else would take the player to the next one.</summary>
    void LeaveFinishedChapterIfStuck()
    {
        if (_storyProgressModel.SelectedDifficultyProgress.ChapterIsCompleted && !AreAllChaptersCompleted && !IsChapterSelectionAvailable)
            CommandPipeline.ExecuteCommand(new UpdateStoryChapterProgressCommand(_storyProgressModel, Player.MainInventory, Player));
    }

    void OnCommandExecuted(IModelCommand command) => CheckGenericRewardsAsync().Forget();
}

/// <summary>Shows the chapters to choose from.</summary>
public sealed class EnterChapterSelectionClientCommand : IClientCommand;

/// <summary>Leaves the diaries for the story itself.</summary>
public sealed class GoToNormalModeClientCommand : IClientCommand;
