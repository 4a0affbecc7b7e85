namespace Corvel.UI.Missions;

/// <summary>Shows how a battle ended and what it brought, and leads on.</summary>
public sealed class MissionResultsViewController : CorvelViewControllerBase
{
    readonly MissionResultsCommandFilter _missionResultsFilter = new();

    [Inject] ICharacterLevelResolver _levels = null!;
    [Inject(optional: true)] TransitionManager? _transitions = null;

    /// <summary>The rewards are on their way to the purse for so long.</summary>
    [Setting] float _viewExitDelay = .95f;

    [Setting] SceneObject _panelRoot = null!;
    [Setting] SceneObject _buttonRoot = null!;

    /// <summary>Fills up to the step that the victory was.</summary>
    [Setting] SegmentedProgressBar _way = null!;

    [Setting] CanvasGroup _rewards = null!;

    BattleKind? _kind;
    Action? _stopFollowing;
    IDisposable? _quiet;
    Tween? _step;
    bool _exiting;

    public MissionResultsViewModel? ViewModel { get; private set; }

    public override Task InitializeAsync()
    {
        Filters?.Add(_missionResultsFilter);
        // First of all the player has won.
        _quiet = QuietGate.Of(StateMachine).Shut(QuietOrder.Notice);
        _kind = BattleKind.Of(Player.CurrentMission.GameplayMode, IocContainer);
        ViewModel = new(Player, CommandPipeline.GetCharacterProvider(), _levels, Localization, _kind)
        {
            Course = StateContext!.Data as BattleCourse ?? new(0, []),
            IsGateShut = Player.Portal?.HasTimerEnded(CommandPipeline.Time) == true,
        };
        ViewModel.UpdateModel(Player.CurrentMission.ResultState);
        OverrideViewModel(ViewModel);
        _kind.Claim(CommandPipeline);
        _stopFollowing = _kind.Follow(Bind);
        PlayPanelAnimations();
        return base.InitializeAsync();
    }

    public override void StartState()
    {
        base.StartState();
        _exiting = false;
    }

    /// <summary>A battle brings tasks forward: the map may have new pay to tell of.</summary>
    public override void ResumeState()
    {
        base.ResumeState();
        VerticalMenuViewController.ResetTaskNotificationCheck();
    }

    public override Task FinalizeAsync()
    {
        Filters?.Remove(_missionResultsFilter);
        _quiet?.Dispose();
        _stopFollowing?.Invoke();
        return base.FinalizeAsync();
    }

    /// <summary>This page and its picture cover the purse: it counts what was won when both have gone.</summary>
    public override async Task ChangeStateAsync(ChangeStateCommand command)
    {
        await base.ChangeStateAsync(command);
        while (_transitions is { Running: true }) await Loop.NextFrame();
        ResourcesHudViewController.OnScreen?.SuppressRebind = false;
    }

    // --- What the player asks for ---

    public Task ExecuteClaimClientCommand(ClaimClientCommand command)
    {
        if (_exiting) return Task.CompletedTask;
        Tooltips?.CloseAllTooltips();
        _step?.Complete();
        _way.Owner.InChildren<RoadTrunk>()?.Finish();
        if (AvailabilityResolver.IsFeatureUnlocked(FeatureUnlock.ResourceHud))
            FlyRewards(_panelRoot);
        return ExitAsync(MeetHeroesAndLeaveAsync, _viewExitDelay);
    }

    public Task ExitThisScreen(ExitMissionResultsClientCommand command) => ExitAsync(LeaveAsync);

    public Task MeetHeroes(MeetHeroesClientCommand command) => ExitAsync(() => ChangeStateAsync(ViewModel!.WayToHeroes));

    public Task Retry(RetryClientCommand command) => ExitAsync(TryAgainAsync);

    async Task ExitAsync(Func<Task> exit, float delay = 0)
    {
        if (_exiting) return;
        _exiting = true;
        if (delay > 0) await Loop.Seconds(delay, StateMachine.GetCancellationToken());
        await exit();
    }

    /// <summary>Whoever came is no small thing among coins.</summary>
    async Task MeetHeroesAndLeaveAsync()
    {
        if (Player.HasHeroesToMeet)
        {
            // The paper has been read and does not come back when the cards go.
            ShowPaper(false);
            await MeetHeroesWonAsync();
        }
        await LeaveAsync();
    }

    Task LeaveAsync() => ChangeStateAsync(_kind!.Exit);

    /// <summary>The same team stands there once more, and can be changed.</summary>
    async Task TryAgainAsync()
    {
        if (_kind!.Renewal is { } renewal) CommandPipeline.ExecuteCommand(renewal);
        ResourcesHudViewController.OnScreen?.SuppressRebind = false;
        var data = new MissionInitializationData(Player.CurrentMission, Player.TeamSelection.GetBattleTeam(_kind.TeamKey), Player.MainInventory, opponentName: null);
        await StateMachine.GoToStateAsync(
            new StateRouting().WithPath("MetaState").WithPath(_kind.RetryFrom!).WithPath(data.HasTeamChoice ? "TeamSelectionState" : "MissionDetailsState"), data);
    }

    // --- How it ended ---

    CompoundClientCommandFilter? Filters => IocContainer.GetSingleton<IClientCommandFilter>() as CompoundClientCommandFilter;

    void ShowPaper(bool isShown)
    {
        _panelRoot.SetActive(isShown);
        _buttonRoot.SetActive(isShown);
    }

    void PlayPanelAnimations()
    {
        // The screen outlives its battle.
        ShowPaper(true);
        _rewards.Alpha = ViewModel!.Progress is { IsLast: true } ? 0 : 1;
        if (ViewModel.EndCondition is not (EndCondition.Victory or EndCondition.Defeat)) return;
        var buttonDelay = ViewModel.IsVictory ? .5f : 1.1f;
        Grow(_panelRoot, from: 3, duration: .5f, delay: .1f, Ease.InExpo);
        // Nobody sees the paper as large as it begins.
        var paper = _panelRoot.GetOrAdd<CanvasGroup>();
        paper.Alpha = 0;
        var arrival = paper.DoAlpha(1, .5f);
        (arrival.Delay, arrival.Ease) = (.1f, Ease.InExpo);
        Grow(_buttonRoot, from: 0, duration: .4f, buttonDelay, Ease.OutCubic);
        if (ViewModel.Progress is { } progress) GoOneStep(progress);
    }

    void GoOneStep(BattleProgress progress)
    {
        _way.TierCount = progress.Length + 1;
        _way.SetAndRefreshProgress(progress.Done - 1, 0);
        var part = 0f;
        _step = Tweens.Value(() => part, value => _way.SetAndRefreshProgress(progress.Done - 1, part = value), 1, .5f);
        (_step.Target, _step.Delay, _step.OnComplete) = (_way, .7f, Arrive);

        void Arrive()
        {
            _way.SetAndRefreshProgress(progress.Done, 0);
            if (progress.IsLast) _way.Owner.InChildren<RoadTrunk>()!.Open(_rewards);
        }
    }

    static void Grow(SceneObject target, float from, float duration, float delay, Ease ease)
    {
        target.LocalScale = new(from);
        var growth = target.ScaleTo(System.Numerics.Vector3.One, duration);
        (growth.Delay, growth.Ease) = (delay, ease);
    }
}
