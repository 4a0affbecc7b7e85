namespace Corvel.UI.Story;

/// <summary>The map of the chapter that the player is travelling. From here the next mission begins, and here the team comes back to.</summary>
public sealed partial class StoryViewController : CorvelViewControllerBase
{
    const string StoryState = "StoryState";
    const string RoutingKey = "Routing";
    const string RoutingToNextMission = "ExecuteInitMissionClientCommandAsync";

    /// <summary>By then the team has come to the next mission, also where nobody sees it.</summary>
    const float LongestWalkSec = 6;

    [Inject] StoryProgressModel _storyProgressModel = null!;
    [Inject] IStoryProvider _storyProvider = null!;
    [Inject] IBrenmoorHeroManager _brenmoorHeroManager = null!;
    [Inject] IDiaryAvailabilityResolver _diaryAvailabilityResolver = null!;

    [Inject(optional: true)] ILumoraManager? _platform = null;
    [Inject(optional: true)] ITutorialController? _tutorialController = null;

    /// <summary>The label of the wireless beside the map.</summary>
    [Setting] ResourceGeneratorNotificationBehaviour _generatorNotification = null!;

    StoryViewModel? _currentStoryViewModel;
    bool _isCommandListenerInitialized;

    /// <summary>What opens by itself does not wait for the team to arrive.</summary>
    bool _isHurried;

    public override async Task InitializeAsync()
    {
        LeaveFinishedChapterIfStuck();
        _brenmoorHeroManager.EnterBrenmoorHeroLevelUpTrack();
        await SetupViewAsync();
        await base.InitializeAsync();
        if (StateContext?.Routing?.Parameters?.TryGetValue(RoutingKey, out var wish) == true && wish == RoutingToNextMission)
            InitMissionAsync().Forget();
    }

    public override void StartState()
    {
        With(new StoryViewEndOfGameSurveyPopupHelper(this)).HandleSurveyPopupIfNeeded();
        base.StartState();
        With(new StoryViewResourceGeneratorUpgradeHelper(this)).UpgradeResourceGeneratorIfNeeded();
        ClientAnalytics.SendClientAnalytics(ClientAnalyticsEventType.Interactable, "StoryView", -1, null, -1, null);
        if (!_isCommandListenerInitialized) CommandPipeline.OnCommandExecuted += OnCommandExecuted;
        _isCommandListenerInitialized = true;
        CheckHeroesWonAsync().Forget();
        With(new StoryViewResourceGeneratorPromptHelper(StateContext?.Routing, this, _generatorNotification, _currentStoryViewModel!)).HandlePromptIfNeeded();
    }

    public override void ResumeState() => ResumeAsync().Forget();

    /// <summary>The platform's menu can be opened from the map alone.</summary>
    protected override void OnUpdate()
    {
        if (_platform is null) return;
        var isMapOnTop = StateMachine.GetCurrentState()?.Id == StoryState && !StateMachine.ChangingState && !PopupController.IsAnyPopupOpen;
        if (isMapOnTop && !_platform.IsAccessButtonVisible) _platform.ShowAccessButton();
        else if (!isMapOnTop && _platform.IsAccessButtonVisible) _platform.HideAccessButton();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (_isCommandListenerInitialized) CommandPipeline.OnCommandExecuted -= OnCommandExecuted;
        _chapterMapAsset.Dispose();
        _difficultyOverlayAsset.Dispose();
    }

    async Task ResumeAsync()
    {
        // The team sets out when the player can see it.
        await AsyncUtilities.WaitForConditionAsync(() => !IsAlive || Owner.ActiveInTree, StateMachine.GetCancellationToken());
        using var quiet = QuietGate.Of(StateMachine).Shut();
        _isHurried = false;
        _brenmoorHeroManager.EnterBrenmoorHeroLevelUpTrack();
        await SetupViewAsync();
        if (!IsAlive) return;
        var walk = _currentMapAnimationData;
        walk?.TriggerAnimation();
        InitializeDataContext(_currentStoryViewModel);
        if (ResourceGeneratorVisits.Current.HasClaimed) _generatorNotification.Disable();
        CheckGenericRewardsAsync().Forget();
        ShowInformationAsync().Forget();
        await AsyncUtilities.TryWaitForConditionAsync(
            () => _isHurried || walk is null or { AnimationCompleted: true } || StateMachine.GetCurrentState()?.Id != StoryState, StateMachine.GetCancellationToken(), LongestWalkSec);
    }

    void OnCommandExecuted(IModelCommand command) => CheckGenericRewardsAsync().Forget();

    T With<T>(T helper) where T : class
    {
        IocContainer.Inject(helper);
        return helper;
    }
}

/// <summary>Shows the chapters to choose from.</summary>
public sealed class EnterChapterSelectionClientCommand : IClientCommand;

/// <summary>Leaves the diaries for the story itself.</summary>
public sealed class GoToNormalModeClientCommand : IClientCommand;
