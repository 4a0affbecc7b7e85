namespace Corvel.UI.Adventure;

/// <summary>The land inside a book: builds it, tells what a touch means, and shows what comes of it.</summary>
public sealed partial class AdventureMapViewControllerComponent : Component, IAdventureViewControllerComponent
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ICommandPipeline _pipeline = null!;
    [Inject] ICorvelPopupController _popupController = null!;
    [Inject] IResourceService _resourceService = null!;
    [Inject] IViewStateChanger _viewStateChanger = null!;
    [Inject(optional: true)] NotificationBehaviour? _toast = null;
    [Inject(optional: true)] TransitionManager? _transitions = null;

    [Setting] SceneObject _land = null!;
    [Setting] DataContext _dataContext = null!;
    [Setting] TilemapInput _input = null!;
    [Setting] AdventurePickupQuestEffect _questPickupEffect = null!;
    [Setting] SceneObject _timer = null!;

    readonly List<SceneObject> _timers = [];
    CancellationTokenSource? _open;

    // --- What steps need ---

    [Inject] public IAdventureDefinitionProvider Definitions { get; private set; } = null!;

    [Inject] public IAdventureModel Adventure { get; private set; } = null!;

    [Inject] public PlayerModel Player { get; private set; } = null!;

    [Inject] public IStateMachine StateMachine { get; private set; } = null!;

    [Inject] public ILocalizationProvider Localization { get; private set; } = null!;

    [Inject] public BattleStepStatusProvider Battle { get; private set; } = null!;

    public TilemapCameraMovement Eye { get; set; } = null!;

    public AdventureBackgroundTileVisualizer Ground { get; set; } = null!;

    public AdventureMapEffectsController Dressing { get; set; } = null!;

    public AdventureGraphVisualizer Nodes { get; set; } = null!;

    public FogController Fog { get; set; } = null!;

    public AdventurePlayerController Avatar { get; set; } = null!;

    public VisualEffectSystem Effects { get; set; } = null!;

    public TilemapRevealEffect Reveal { get; set; } = null!;

    /// <summary>A new one for each land.</summary>
    public MapInputGate Gate { get; private set; } = null!;

    public HiddenAreasController HiddenAreas => field ??= new(this);

    public ICampaignController Controller { get; private set; } = null!;

    public ICampaignProgressModel Campaign => Controller.Campaign;

    public long Time => _pipeline.Time;

    /// <summary>The player stands somewhere and may go anywhere.</summary>
    public bool IsIdle => _open is not null && Gate.IsOpen && !Avatar.IsMovementInProgress;

    IAdventureMapModel Map => Campaign.CurrentStage.MapModel;

    /// <summary>Of the land that is open.</summary>
    CancellationToken Token => _open?.Token ?? throw new OperationCanceledException("The map is closed.");

    // --- Coming and going ---

    public async Task InitializeAsync()
    {
        _iocContainer.Inject(Gate = new());
        Component[] parts = [_dataContext, Ground, Dressing, Nodes, Fog, Avatar, Effects];
        foreach (var part in parts) _iocContainer.Inject(part);
        Controller = _iocContainer.GetRequiredSingleton<ICampaignController>();
        Avatar.Enter(Controller);
        // From here on everything that waits belongs to this land, and ends with it.
        var token = (_open = CancellationTokenSource.CreateLinkedTokenSource(StateMachine.GetCancellationToken())).Token;
        _land.SetActive(true);
        ClearAwayWhatIsDone();
        await Ground.ShowAsync(Campaign.CurrentStage, token);
        await Dressing.ShowAsync(Campaign.CurrentStageId, token);
        await Nodes.ShowAsync(Campaign.CurrentStage, token);
        Fog.Show(Controller);
        await Avatar.ShowAsync(_resourceService, token);
        Eye.Show(Ground.VisibleBounds, Gate);
        Eye.SetCameraToPosition(Avatar.CurrentTilePosition);
        _dataContext.Initialize(new MapViewModel(Controller, Definitions, Player, Localization));
        ShowTimers();
        if (Battle.Node is { } node && (!Map.TryFindNodeById(node.Id, out var here) || here != node)) Battle.Cleanup();
    }

    /// <summary>What waits at the place where the player stands happens first, or what comes of a fight.</summary>
    public async Task ResumeStateAsync()
    {
        if (_open is not { Token: var token }) return;
        _input.Listen(Gate, OnTilePressed);
        _dataContext.Bind();
        // Whoever speaks first stands before the land, not before a curtain.
        while (StateMachine.ChangingState || _transitions is { Running: true }) await Loop.NextFrame();
        if (Gate.IsHeld || token.IsCancellationRequested) return;
        await RunAsync(async () =>
        {
            if (Battle.Node is { } fought) await ProgressNodeAsync(fought, token);
            else if (Map.TryFindNodeByTileIndex(Avatar.CurrentClientTile, out var node) && node is { NodeType: AdventureNodeType.Start, IsNodeCompleted: false })
                await ProgressNodeAsync(node, token);
            await SettleAsync(token);
        });
    }

    public Task FinalizeAsync()
    {
        if (_open is null) return Task.CompletedTask;
        _input.Listen(Gate, null);
        _open.Cancel();
        _open = null;
        Avatar.UpdateServerSidePlayerPositionIfNeeded();
        HideTimers();
        _land.SetActive(false);
        Controller.LeaveCampaign();
        return Task.CompletedTask;
    }

    /// <summary>Takes this land down and shows the stage where the player is now. Whoever calls it has nothing more to do here.</summary>
    public void OpenAnew()
    {
        _open!.Cancel();
        _open = null;
        _viewStateChanger.ChangeViewState(ViewState.Map);
    }

    /// <summary>The game may have been closed between the end of a deed and the moment when its place was cleared.</summary>
    void ClearAwayWhatIsDone()
    {
        foreach (var node in Map.Nodes.Where(node => node.IsNodeCompleted && node.NodeType is not (AdventureNodeType.PuzzleTarget or AdventureNodeType.PuzzleTrigger)
            && Map.TileGrid.HasFlags(node.Coordinates, AdventureTileFlags.Interactable)).ToList())
            Controller.RemoveTileForCompletedNode(node.Id);
    }

    // --- Buttons ---

    public void HandleClientCommand(AdventureClientCommand command)
    {
        if (!IsIdle) return;
        if (command is TouchLandClientCommand touch)
        {
            OnTilePressed(touch.Tile);
            return;
        }
        RunAsync(() => HandleAsync(command)).Forget();
    }

    async Task HandleAsync(AdventureClientCommand command)
    {
        switch (command)
        {
            case OpenAdventureInfoClientCommand:
                await OpenAsync("AdventureInfoPopup", new EmptyViewModel());
                break;
            case OpenRelicListPopupClientCommand:
                await OpenAsync("AdventureRelicList", new RelicListViewModel(
                    Campaign.RelicStorage.AcquiredRelics.Select((relic, i) => new RelicOptionViewModel(Definitions.GetRelicDefinition(relic.Id), i, Localization))));
                break;
            case OpenCharacterListPopupClientCommand:
                await OpenAsync("AdventureCharacterList", new CharacterListViewModel(GetEverybody(), new AdventureCharacterGameplayStatsFactory(Campaign.CharacterStatsProvider)));
                break;
            case OpenQuestsPopupClientCommand:
                await OpenAsync("AdventureQuestsPopup", new AdventureQuestListViewModel(Campaign.QuestList, _pipeline.ContentManager!));
                _dataContext.Bind();
                break;
            case TellRewardsClientCommand:
                Tell("Adventure.Notification.Found", Campaign.RewardsModel.ClaimedStepRewardCount, Campaign.RewardsModel.AvailableStepRewardCount);
                break;
            case AlignCameraToPlayerClientCommand:
                await Eye.AnimateToPositionAsync(Avatar.Owner.WorldPosition, Token);
                break;
            case OpenCampaignSelectionViewStateClientCommand:
                _viewStateChanger.ChangeViewState(ViewState.CampaignSelection);
                break;
        }
    }

    // --- Help for steps ---

    public void Do(IModelCommand command) => _pipeline.ExecuteCommand(command);

    /// <summary>It closes when the land is left.</summary>
    public Task<object?> OpenAsync(string popup, IViewModel viewModel) =>
        _popupController.ShowPopupAndWaitUntilClosedAsync(popup, Token, _iocContainer, viewModel);

    public Task ShowDialogAsync(string dialogId) =>
        OpenAsync("CharacterDialog", new CharacterDialogSequence(_pipeline.ContentManager!.GetCharacterDialogProvider().DefinitionSequences[dialogId]));

    public void Tell(string textKey, params object[] values)
    {
        _toast?.Show(Localization.Get(textKey, values));
        Effects.Sound("SFX_Toast");
    }

    public Task FlyQuestAsync(IAdventureNode node) => _questPickupEffect.TriggerEffectAsync(Eye.Camera, Avatar.PositionOf(node.Coordinates));

    public IEnumerable<ICharacterItem> GetEverybody() => Player.MainInventory.Characters.Concat(Controller.GetAllyCharacters());

    /// <summary>For the eyes only; nothing is granted by it.</summary>
    public InventoryItemCollection LookInto(string rewards) => InventoryParser.CreateLocalOnlyInventoryFromString(rewards, _pipeline.ContentManager!, null);

    public int LevelOf(InventoryItem character) => _iocContainer.GetRequiredSingleton<ICharacterLevelResolver>().GetCharacterLevel(character);

    // --- Clocks over fences ---

    void ShowTimers()
    {
        HideTimers();
        foreach (var node in Map.Nodes.Where(node => !Map.TileGrid.IsTileHidden(node.Coordinates) && !Fog.HasFogAt(node.Coordinates)))
        {
            if (node.NodeSteps.FirstOrDefault(static step => !step.StepCompleted && step.NodeStepType is NodeStepType.ScheduledUnlock or NodeStepType.AreaScheduledUnlock) is not { } step) continue;
            var timer = _timer.Copy(_timer.Parent);
            timer.WorldPosition = Avatar.PositionOf(node.Coordinates) + new System.Numerics.Vector3(0, 1.1f, 0);
            timer.SetActive(true);
            _timers.Add(timer);
            _iocContainer.Inject(timer.Get<DataContext>()!);
            timer.Get<DataContext>()!.Initialize(new NodeTimerViewModel(Definitions.GetScheduledUnlockDefinition(step.Param1).UnlockDate));
        }
    }

    void HideTimers()
    {
        foreach (var timer in _timers) timer.Destroy();
        _timers.Clear();
    }
}
