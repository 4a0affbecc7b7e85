namespace Corvel.UI.Portal;

/// <summary>The rooms behind the gate: the way from node to node, and all that a run owes the player in between.</summary>
public sealed partial class PortalViewController : CorvelViewControllerBase
{
    const string State = "PortalState";
    const string MessagePopup = "MessagePopup";

    /// <summary>The middle of the picture lies so far ahead of the team.</summary>
    const int RowsAhead = 2;

    [Inject] IEventRuleBrokerModel _eventBroker = null!;
    [Inject] CorvelMobileNotificationsManager _notificationsManager = null!;
    [Inject] ICharacterLevelResolver _levels = null!;

    [Setting] List<PortalTileGraphicSet> _tileSets = [];
    [Setting] ScrollView _board = null!;

    /// <summary>How much is left to see of what the player has passed by.</summary>
    [Setting] float _fadeOutAlpha = .15f;

    /// <summary>The height of a row.</summary>
    [Setting] float _cellSize = 204;

    PortalViewModel _viewModel = null!;
    bool _isGateShut, _isInPlace = true;
    int _stage;

    /// <summary>It ended while the player was at a fight or its results. Nobody has asked for another one there, nor wants to pay for it.</summary>
    bool _isRunOver;

    PortalModel? Run => Player.Portal;

    public override async Task InitializeAsync()
    {
        SetupCanvasCamera();
        _isRunOver = IsOnTheWay && Run?.HasTimerEnded(CommandPipeline.Time) != false;
        var starter = _isRunOver ? null : new PortalStarterFactory(Player, CommandPipeline, StateContext?.Data as PortalDefinition).Create();
        (_isGateShut, _isInPlace) = (starter is null, false);
        starter?.Start(CommandPipeline, Log);
        if (!_isGateShut && Run is { CharacterStates: [] }) GatherTeam();
        _notificationsManager.SchedulePortalNotification();
        _viewModel = new(_isGateShut ? null : Run, GetTileSet, _fadeOutAlpha);
        IocContainer.Inject(_viewModel);
        _viewModel.Update();
        OverrideViewModel(_viewModel);
        await base.InitializeAsync();
    }

    public PortalTileGraphicSet? GetTileSet(string name) => _tileSets.Find(set => set.TileSetName == name);

    /// <summary>The cells have their places as soon as the page is there. Until the doors open the board is in its own.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_isInPlace) return;
        _isInPlace = true;
        AlignToCurrentNode(animate: false);
    }

    /// <summary>Comes for the first time, and each time that something above it was left.</summary>
    public override void ResumeState()
    {
        base.ResumeState();
        _isRunOver |= !_isGateShut && Run?.HasTimerEnded(CommandPipeline.Time) != false;
        if (_isGateShut || _isRunOver) LeaveAsync().Forget();
        else
        {
            Show();
            CheckPendingCompletionsAsync().Forget();
        }
    }

    /// <summary>Before the first fight of a run those come back who fell in the last one.</summary>
    void GatherTeam()
    {
        var team = Player.TeamSelection.GetBattleTeam(BattleTeamKeys.PortalModeKey);
        List<InventoryItem> members = [];
        foreach (var hero in team.Characters.Concat(Player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey).Characters).Cast<InventoryItem>())
        {
            if (new TeamUpdateResult(hero, members).GetResult() == UpdateResult.CharacterAdded) members.Add(hero);
        }
        if (members.Count > team.Characters.Count())
            CommandPipeline.ExecuteCommand(new ModifyBattleTeamCommand(members, Player, team));
    }

    // --- What the player asks for ---

    public Task ExecuteInitPortalMissionClientCommandAsync(InitPortalMissionClientCommand command) =>
        TryRunExclusiveActionAsync(() => VisitAsync(command.Node!), nameof(VisitAsync));

    protected override IViewModel? CreatePopupViewModel(string popupName) => popupName switch
    {
        "PortalCharacterList" => new CharacterListViewModel(
            Player.MainInventory.Characters.Concat(Run!.AcquiredCharacters.Characters), new PortalCharacterGameplayStatsFactory(Run.GetAllParticipations())),
        "PortalRelicList" => PortalOptions.List(Run!.AcquiredRelics, Localization),
        _ => new MessagePopupData(Localization.Get("Portal.Popup.Information.Title"), Localization.Get("Portal.Popup.Information.Description"), "", ""),
    };

    Task OpenBrenmoorMapAsync() => OpenStateAsync("MetaState", "BrenmoorState");

    /// <summary>The town tells why nobody gets through.</summary>
    async Task LeaveAsync()
    {
        while (StateMachine.ChangingState) await Loop.NextFrame();
        if (_isRunOver) await OpenBrenmoorMapAsync();
        else await OpenStateAsyncWithParameters(["MetaState", "BrenmoorState"], [new(RoutingParameter, "TryGoPortal")]);
    }

    // --- The board ---

    /// <summary>After each change of the run.</summary>
    void Show()
    {
        _viewModel.Update();
        Bind();
        // What was passed by in the last rooms says nothing about the next ones.
        var stage = Run?.GetCurrentNode()?.Stage ?? 0;
        if (stage != _stage)
            foreach (var cell in _board.Owner.AllInChildren<CanvasGroupAlphaBinding>(includeInactive: true)) cell.Arrive();
        _stage = stage;
        AlignToCurrentNode(animate: true);
    }

    /// <summary>What lies ahead counts for more than what lies behind.</summary>
    void AlignToCurrentNode(bool animate)
    {
        _board.Content!.Height = _viewModel.RowCount * _cellSize;
        Layout.RebuildNow(_board.Content.Owner);
        var ahead = _viewModel.Tiles.FirstOrDefault(tile => tile.IsCurrentNode) is { } here ? _viewModel.GetTile(here.X, here.Y + RowsAhead) ?? here : null;
        if (_board.Owner.AllInChildren<DataContext>(includeInactive: true).Find(context => context.ViewModelInstance == ahead)?.Get<Rectangle>() is { } cell)
            _board.AlignToObject(cell, animate);
    }

    /// <summary>For somebody who points at the next rooms: the player may have looked elsewhere, and a speech would lie over them.</summary>
    public void HoldBoard()
    {
        AlignToCurrentNode(animate: false);
        _board.Vertical = false;
    }

    public void FreeBoard() => _board.Vertical = true;
}
