namespace Corvel.UI.Brenmoor;

/// <summary>The town: a sign for everything that one can do there, and the gate with its timetable.</summary>
public sealed partial class BrenmoorViewController : BadgedViewController
{
    /// <summary>What a link can ask for in the town, once it is there.</summary>
    string? _useRouting;

    public override Task InitializeAsync()
    {
        RefreshBulletinBoard();
        SetupCanvasCamera();
        OverrideViewModel(new BrenmoorViewModel(Player, CommandPipeline, Localization, IocContainer.GetSingleton<ClubController>()));
        _useRouting = StateContext?.Routing?.Parameters?.TryGetValue(RoutingParameter, out var wish) == true ? wish : null;
        return base.InitializeAsync();
    }

    public override Task FinalizeAsync()
    {
        _useRouting = null;
        return base.FinalizeAsync();
    }

    public bool HasOpenWays => Owner.AllInChildren<DoorBinding>(includeInactive: true).Exists(sign => Doors.LeadsSomewhere(sign.To));

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (StateContext is not null) CallNextBoss();
        if (_useRouting is null || StateMachine.ChangingState) return;
        var wish = _useRouting;
        _useRouting = null;
        (wish switch
        {
            "TryGoPortal" => OpenDoor(new() { To = Gate }),
            "TryGoClubBoss" => OpenDoor(new() { To = TownHall, FeatureUnlock = nameof(FeatureUnlock.ClubBoss) }),
            "TryGoEnragedClubBoss" => OpenDoor(new() { To = EnragedBoss, FeatureUnlock = nameof(FeatureUnlock.EnragedClubBoss) }),
            "TryOpenGameStore" => OpenShop(new()),
            _ => Task.CompletedTask,
        }).Forget();
    }

    /// <summary>Who comes to the town sees at its sign whether somebody is back.</summary>
    void RefreshBulletinBoard()
    {
        if (Player.IsFeatureUnlocked(FeatureUnlock.BulletinBoard))
            CommandPipeline.ExecuteCommand(new RefreshBulletinBoardCommand(Player.BulletinBoardModel, Player.MainInventory));
    }

    // --- The gate ---

    async Task OpenPortalAsync()
    {
        var times = PortalTimes.Of(Player, CommandPipeline);
        if (times.State == PortalScheduleState.FeatureLocked) ShowFeatureUnlockDescription(new(nameof(FeatureUnlock.Portal)));
        else if (times.IsOnCooldown) await OpenPopupAsync("MessagePopup", PortalTimes.CreateMessage(Player, CommandPipeline, Localization));
        else if (await IsGateToBeOpenedAsync(times.State)) await OpenStateAsync("MetaState", "PortalState");
    }

    /// <summary>The windows of the timetable end when they end. A valve is spent, and the first run's time begins with the first look.</summary>
    Task<bool> IsGateToBeOpenedAsync(PortalScheduleState state) => state switch
    {
        PortalScheduleState.TokensAvailable => IsValveToBeUsedAsync(),
        PortalScheduleState.Tutorial => IsFirstRunToBeginAsync(),
        _ => Task.FromResult(true),
    };

    async Task<bool> IsFirstRunToBeginAsync() =>
        await OpenPopupAsync("PortalOpening", new PortalOpeningViewModel(WriteDuration(PortalConfig.TutorialDuration))) is true;

    /// <summary>The next run is always the valve's, and nothing else opens while it lasts.</summary>
    async Task<bool> IsValveToBeUsedAsync()
    {
        var valve = Player.FindPortalToken(CommandPipeline.ContentManager!)!;
        return await OpenPopupAsync("PortalValve", new PortalValveViewModel(WriteDuration(PortalConfig.TokenDuration(valve.DefinitionId)))) is true;
    }

    string WriteDuration(string setting) => TimerFormatter.GetFormattedText(
        TimeSpan.FromMilliseconds(CommandPipeline.GetConfigProvider().GetConfig<long>(setting)), Localization);
}
