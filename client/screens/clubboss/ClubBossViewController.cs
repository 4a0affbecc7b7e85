namespace Corvel.UI.Club;

/// <summary>
/// The Town Hall, and whoever takes its place in the higher tiers: here the player fights the boss of the club, is paid for the
/// last one, and sees the club climb or fall. Others act at the same time, so all that is shown follows the club's copy.
/// </summary>
public sealed partial class ClubBossViewController : CorvelViewControllerBase
{
    const string ThisState = "ClubBossState", ClubRooms = "ClubState", Town = "BrenmoorState";

    /// <summary>Nobody learns to fight in the last minutes of a boss.</summary>
    const long TutorialDisabledTimeMs = 300_000;

    [Inject] ClubController _clubController = null!;
    [Inject(optional: true)] ITutorialController? _tutorialController = null;

    /// <summary>The window on the way through the tiers.</summary>
    [Setting] ScrollView _path = null!;

    [Setting] ScrollView _ranking = null!;

    /// <summary>Where the player's pay lies.</summary>
    [Setting] SceneObject _pay = null!;

    ClubSharedModel? _club;
    ClubBossViewModel _clubBossViewModel = null!;
    int _maxAttempts;
    BossTimerState? _shownPhase;

    public override async Task InitializeAsync()
    {
        BeginVisit();
        _maxAttempts = (int)CommandPipeline.GetConfigProvider().GetConfig<long>("ClubBoss.NumberOfAttempts");
        _clubBossViewModel = new();
        IocContainer.Inject(_clubBossViewModel);
        OverrideViewModel(_clubBossViewModel);
        LoadClubSharedModel();
        await base.InitializeAsync();
    }

    public override Task FinalizeAsync()
    {
        _visit.Cancel();
        if (_club is not null) CommandPipeline.UnregisterOnSharedCommandExecuted(_club, OnSharedCommandExecuted);
        _club = null;
        return base.FinalizeAsync();
    }

    /// <summary>Also after a fight, as soon as its results have been read.</summary>
    public override void ResumeState()
    {
        base.ResumeState();
        AlignToNode(animate: false);
        CheckPendingCompletions();
    }

    // --- What the player asks for ---

    public void OnChangeClubBossViewState(ChangeClubBossViewStateClientCommand command) => ChangeViewState(command.TargetState);

    /// <summary>Whoever has just lost their club has no pay to look at.</summary>
    protected override Task OpenDoorPopupAsync(string popupName) => _club is null ? Task.CompletedTask : base.OpenDoorPopupAsync(popupName);

    protected override IViewModel? CreatePopupViewModel(string popupName) => popupName == "ClubBossRankingInfo"
        ? new ClubBossRankingInfoPopupViewModel(Localization)
        : new ClubBossRewardPreviewViewModel(_club!, CommandPipeline.ContentManager!);

    public Task OnStartClubBossBattle(InitClubBossBattleClientCommand command) => TryRunExclusiveActionAsync(async () =>
    {
        if (_clubBossViewModel.TimerIsCooldown)
        {
            await ShowWaitAsync("ClubBoss.Resting.Title", "ClubBoss.Resting.Text", _clubBossViewModel.BossActiveEndTime);
            return;
        }
        if (!_clubController.CanStarClubBossBattle(CommandPipeline.Time) || IsBossOver || _club!.Boss!.BossDefinition is not { } boss)
            return;
        if (_clubBossViewModel.AttemptsLeft == 0)
        {
            await ShowErrorPopup("Club.Boss.OutOfAttempts.Title", "Club.Boss.OutOfAttempts.Description");
            return;
        }
        if (Player.ClubBossBattleToken is { } token && token.ClubId != Player.ClubId && !token.TimerHasExpired(CommandPipeline.Time))
        {
            await ShowWaitAsync("Club.Boss.InvalidToken.Title", "Club.Boss.InvalidToken.Description", CommandPipeline.Time + token.GetTimeLeft(CommandPipeline.Time));
            return;
        }
        CommandPipeline.ExecuteCommand(new StartClubBossBattleCommand(
            Player, Player.CurrentMission, new ClubBossBattleCreator(), boss, _club.Boss.Status!.Health));
        await StateMachine.EnterAsync("TeamSelectionState", new MissionInitializationData(
            Player.CurrentMission, Player.TeamSelection.GetBattleTeam(BattleTeamKeys.ClubBossModeKey), Player.MainInventory, opponentName: null));
    }, nameof(InitClubBossBattleClientCommand));

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!Player.IsInClub) CheckPendingCompletions();
        if (_club?.Boss?.BossTimer is not { } timer) return;
        var phase = timer.CurrentState(CommandPipeline.Time);
        if (phase == BossTimerState.Expired) CheckPendingCompletions();
        if (_tutorialController is { IsRunning: true } lesson && StateMachine.GetCurrentState()?.Id == ThisState && !CanLearnToFight)
            lesson.StopActiveTutorial();
        if (phase == _shownPhase) return;
        _shownPhase = phase;
        Bind();
    }

    /// <summary>Otherwise the lesson comes another time.</summary>
    bool CanLearnToFight => Me?.BossReward is null && _clubBossViewModel is { ShowBossActiveTimer: true, AttemptsLeft: > 0 }
        && _club!.Boss!.BossTimer!.TimeLeft(CommandPipeline.Time, BossTimerState.Active) >= TutorialDisabledTimeMs;

    bool IsBossOver => _club?.Boss?.IsOver(CommandPipeline.Time) != false;

    void ChangeViewState(ClubBossViewState state)
    {
        _clubBossViewModel.ViewState = state;
        Bind();
        if (state == ClubBossViewState.BossRanking) _ranking.NormalizedPosition = new(0, 1);
    }

    /// <summary>Lets the page show the club's copy as it is now, if there is one.</summary>
    void LoadClubSharedModel()
    {
        var club = _clubController.SharedModel;
        if (club != _club)
        {
            if (_club is not null) CommandPipeline.UnregisterOnSharedCommandExecuted(_club, OnSharedCommandExecuted);
            if (club is not null) CommandPipeline.RegisterOnSharedCommandExecuted(club, OnSharedCommandExecuted);
            _club = club;
        }
        _clubBossViewModel.Initialize(club, _maxAttempts);
    }

    /// <summary>Brings the present tier into the middle of the way.</summary>
    void AlignToNode(bool animate)
    {
        Layout.RebuildNow(_path.Content!.Owner);
        if (_path.Owner.AllInChildren<DataContext>().FirstOrDefault(tier => tier.ViewModelInstance is ClubBossNodeViewModel { IsCurrentBoss: true }) is { } present)
            _path.AlignToObject(present.Owner.GetOrAdd<Rectangle>(), animate);
    }
}
