namespace Corvel.UI.Lab;

/// <summary>Drusk's laboratory: a tower that is climbed floor by floor.</summary>
public sealed class LabViewController : CorvelViewControllerBase
{
    [Inject(optional: true)] TooltipOverlayViewController? _tooltipOverlayViewController = null;

    [Setting] ScrollView _tower = null!;

    string _labVariant = "";
    float _height;
    bool _isSeen = true;

    public override async Task InitializeAsync()
    {
        _labVariant = CommandPipeline.GetGameData().LabDefinitionProvider.AllVariants.First().Id;
        var hasLost = Player.CurrentMission is { GameplayMode: GameplayMode.Lab, ResultState: EndCondition.Defeat };
        InitializeCurrentMission();
        SetupCanvasCamera();
        var viewModel = new LabViewModel(Player, CommandPipeline.ContentManager!, _labVariant, CommandPipeline, AvailabilityResolver) { HasLost = hasLost };
        IocContainer.Inject(viewModel);
        OverrideViewModel(viewModel);
        await base.InitializeAsync();
    }

    /// <summary>Seen for the first time, the tower has its height.</summary>
    public override void StartState()
    {
        base.StartState();
        LookAtPresentFloor();
    }

    /// <summary>A page that waits to be seen, or a window that changes its shape, has the lit floor in sight. Nobody sees its foes while another page lies over them.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_height != _tower.View.Height) LookAtPresentFloor();
        var isSeen = StateMachine.ChangingState || StateContext is { Position: 0 };
        if (isSeen == _isSeen) return;
        _isSeen = isSeen;
        foreach (var foe in _tower.Owner.AllInChildren<UIProjector>(includeInactive: true)) foe.Owner.SetActive(isSeen);
    }

    /// <summary>The tower stays as it was: nobody climbs without leaving it. Only its foes were given back while another page lay over them.</summary>
    public override void ResumeState()
    {
        foreach (var foe in _tower.Owner.AllInChildren<UIProjectorEntityBinding>(includeInactive: true)) foe.Bind();
    }

    public Task ExecuteInitLabBattleClientCommandAsync(InitLabBattleClientCommand command) => TryRunExclusiveActionAsync(async () =>
    {
        if (!HasPresentFloor) return;
        _tooltipOverlayViewController?.CloseAllTooltips();
        var team = Player.TeamSelection.GetBattleTeam(BattleTeamKeys.LabKey(_labVariant));
        await StateMachine.EnterAsync("MissionDetailsState", new MissionInitializationData(Player.CurrentMission, team, Player.MainInventory, opponentName: null));
    }, nameof(InitLabBattleClientCommand));

    protected override IViewModel? CreatePopupViewModel(string popupName) =>
        new MessagePopupData(Localization.Get("Lab.Popup.Information.Title"), Localization.Get("Lab.Popup.Information.Description"));

    /// <summary>Beyond the last floor there is nothing to prepare, and what was prepared before must not be fought from here.</summary>
    void InitializeCurrentMission()
    {
        if (HasPresentFloor) CommandPipeline.ExecuteCommand(new InitializeLabBattleCommand(Player, _labVariant));
    }

    bool HasPresentFloor => CommandPipeline.GetGameData().LabDefinitionProvider.GetLab(_labVariant)
        .HasFloor(Player.LabProgressModel.GetCurrentFloor(_labVariant), AvailabilityResolver, CommandPipeline.Time);

    /// <summary>The tower stands on the ground, however few floors are left of it.</summary>
    void LookAtPresentFloor()
    {
        var floors = _tower.Content!.Owner;
        floors.GetOrAdd<LayoutElement>().MinHeight = _height = _tower.View.Height;
        Layout.RebuildNow(floors);
        _tower.NormalizedPosition = default;
    }
}
