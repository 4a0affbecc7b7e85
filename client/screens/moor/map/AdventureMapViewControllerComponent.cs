namespace Corvel.UI.Adventure;

/// <summary>The land inside a book: builds it, tells what a touch means, and shows what comes of it.</summary>
public sealed partial class AdventureMapViewControllerComponent : Component, IAdventureViewControllerComponent
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ICommandPipeline _pipeline = null!;
    [Inject] IStateMachine _stateMachine = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] IViewStateChanger _viewStateChanger = null!;
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] CampaignShelf _shelf = null!;
    [Inject] BattleStepStatusProvider _battleStepStatusProvider = null!;
    [Inject(optional: true)] TransitionManager? _transitions = null;
    [Inject(optional: true)] TransitionOverlayManager? _night = null;

    [Setting] SceneObject _land = null!;
    [Setting] DataContext _dataContext = null!;
    [Setting] TilemapInput _tilemapInput = null!;
    [Setting] TilemapCameraMovement _tilemapCameraMovement = null!;
    [Setting] AdventureBackgroundTileVisualizer _backgroundTileVisualizer = null!;
    [Setting] AdventureMapEffectsController _mapEffectsController = null!;
    [Setting] AdventureGraphVisualizer _graphVisualizer = null!;
    [Setting] FogVisualizer _fogVisualizer = null!;
    [Setting] FogRevealEffect _fogRevealEffect = null!;
    [Setting] TilemapRevealEffect _tilemapRevealEffect = null!;
    [Setting] AdventurePlayerController _playerController = null!;
    [Setting] VisualEffectSystem _visualEffectSystem = null!;
    [Setting] AdventureMapWorldSpaceHud _worldSpaceHud = null!;
    [Setting] AdventureQuestNotificationBehaviour _notifications = null!;
    [Setting] ClearFogTooltip _clearFogTooltip = null!;
    [Setting] AdventurePickupQuestEffect _questPickupEffect = null!;

    FogController _fogController = null!;
    NodeController _nodeController = null!;
    HiddenAreasController _hiddenAreasController = null!;
    ICampaignController _campaignController = null!;
    CancellationTokenSource? _open;
    string _initializedStageId = "";

    /// <summary>A new one for each land.</summary>
    public MapInputGate Gate { get; private set; } = null!;

    /// <summary>The player stands somewhere and may go anywhere.</summary>
    public bool IsIdle => _open is not null && Gate.IsOpen && !_playerController.IsMovementInProgress;

    ICampaignProgressModel Campaign => _campaignController.Campaign;

    IAdventureMapModel Map => Campaign.CurrentStage.MapModel;

    /// <summary>Of the land that is open.</summary>
    CancellationToken Token => _open?.Token ?? throw new OperationCanceledException("The map is closed.");

    // --- Coming and going ---

    public async Task InitializeAsync()
    {
        RegisterServices();
        _playerController.SyncWithMapModel();
        // From here on everything that waits belongs to this land, and ends with it.
        var token = (_open = CancellationTokenSource.CreateLinkedTokenSource(_stateMachine.GetCancellationToken())).Token;
        _initializedStageId = Campaign.CurrentStageId;
        _land.SetActive(true);
        _nodeController.Initialize();
        await _backgroundTileVisualizer.InitializeAsync(Campaign.CurrentStage, token);
        await _mapEffectsController.InitializeAsync(Campaign.CurrentStageId, token);
        await _graphVisualizer.InitializeAsync(Campaign.CurrentStage, token);
        _fogController.UpdateFog();
        await _playerController.LoadPlayerAvatarAsync(token);
        _tilemapCameraMovement.Initialize(_backgroundTileVisualizer.GetVisibleTileBounds());
        _dataContext.Initialize(new MapViewModel(_campaignController, _definitionProvider, _player, _localization));
        _worldSpaceHud.SyncHudWithMapModel();
    }

    /// <summary>What waits at the place where the player stands happens first, or what comes of a fight.</summary>
    public async Task ResumeStateAsync()
    {
        if (_open is not { Token: var token }) return;
        _tilemapInput.OnTilePressed = OnTilePressed;
        _dataContext.Bind();
        if (!Gate.IsHeld) PlaceAvatar();
        // Whoever speaks first stands before the land, not before a curtain.
        while (_stateMachine.ChangingState || _transitions is { Running: true }) await Loop.NextFrame();
        if (Gate.IsHeld || token.IsCancellationRequested) return;
        await RunAsync(async () =>
        {
            // The night after a fight gives way only now.
            while (_night is { IsSeen: true })
            {
                await Loop.NextFrame();
                token.ThrowIfCancellationRequested();
            }
            if (_battleStepStatusProvider.Node is { } fought) await _nodeController.ProgressNodeAsync(fought, token);
            else if (Map.TryFindNodeByTileIndex(_playerController.CurrentClientTile, out var node) && node is { NodeType: AdventureNodeType.Start, IsNodeCompleted: false })
                await _nodeController.ProgressNodeAsync(node, token);
            await FinalizeMoveResultAsync(token);
        });
    }

    public Task FinalizeAsync()
    {
        if (_open is null) return Task.CompletedTask;
        _tilemapInput.OnTilePressed = null;
        _open.Cancel();
        _open = null;
        // Customer support may have taken the book, and whoever has gone through a passage is somewhere else already.
        if (_player.AdventureModel?.CurrentCampaignId is not null && Campaign.CurrentStageId == _initializedStageId) _playerController.UpdateServerSidePlayerPositionIfNeeded();
        _worldSpaceHud.Clear();
        _land.SetActive(false);
        _campaignController.LeaveCampaign();
        return Task.CompletedTask;
    }

    /// <summary>Shows the land anew, with the player where the model says.</summary>
    public void OpenAnew()
    {
        _playerController.SyncWithMapModel();
        _viewStateChanger.ChangeViewState(ViewState.Map);
    }

    /// <summary>Whoever closes the game after a walk goes on from there.</summary>
    protected override void OnAppQuit()
    {
        if (_open is not null) _playerController.UpdateServerSidePlayerPositionIfNeeded();
    }

    protected override void OnAppPause(bool paused)
    {
        if (paused && _open is not null) _playerController.UpdateServerSidePlayerPositionIfNeeded();
    }

    /// <summary>The parts of the land find each other, and what they need, among the services of the game.</summary>
    void RegisterServices()
    {
        _campaignController = _iocContainer.GetRequiredSingleton<ICampaignController>();
        var context = new StepExecutionContext();
        var sequenceController = new HiddenAreaSequenceController();
        object[] parts =
        [
            Gate = new(), _tilemapInput, _tilemapCameraMovement, _backgroundTileVisualizer, _mapEffectsController, _graphVisualizer, _fogVisualizer, _fogRevealEffect,
            _tilemapRevealEffect, _playerController, _visualEffectSystem, _worldSpaceHud, _notifications, _clearFogTooltip, _questPickupEffect, context, sequenceController,
            _fogController = new(), _hiddenAreasController = new(), _nodeController = new(), new AdventureClientStepController(new(context)),
        ];
        foreach (var part in parts) _iocContainer.RegisterSingleton(part, allowOverWrite: true);
        foreach (var part in parts) _iocContainer.Inject(part);
        _iocContainer.Inject(_dataContext);
    }

    /// <summary>Whoever comes back from a fight stands where it was.</summary>
    void PlaceAvatar()
    {
        _playerController.AvatarPosition = _battleStepStatusProvider.Node is { } fought
            ? _graphVisualizer.GetTileWorldCoordinates(fought.Coordinates) : _playerController.CurrentTilePosition;
        _tilemapCameraMovement.SetCameraToPosition(_playerController.CurrentTilePosition);
    }

    // --- Buttons ---

    public void HandleClientCommand(AdventureClientCommand command)
    {
        if (!IsIdle) return;
        if (command is TouchLandClientCommand touch) OnTilePressed(touch.Tile);
        else RunAsync(() => HandleClientCommandAsync(command)).Forget();
    }

    async Task HandleClientCommandAsync(AdventureClientCommand command)
    {
        switch (command)
        {
            case TellRewardsClientCommand:
                _notifications.Show("Adventure.Notification.Found", Campaign.RewardsModel.ClaimedStepRewardCount, Campaign.RewardsModel.AvailableStepRewardCount);
                break;
            case AlignCameraToPlayerClientCommand:
                await _tilemapCameraMovement.AnimateToPositionAsync(_playerController.AvatarPosition, Token);
                break;
            case OpenCampaignSelectionViewStateClientCommand:
                _viewStateChanger.ChangeViewState(ViewState.CampaignSelection);
                break;
        }
    }

    public Task OpenPopupAsync(string popupName) => !IsIdle ? Task.CompletedTask : RunAsync(async () =>
    {
        await OpenAsync(popupName, CreatePopupViewModel(popupName));
        _dataContext.Bind();
    });

    Task<object?> OpenAsync(string popup, IViewModel viewModel) => _iocContainer.ShowPopupAndWaitUntilClosedAsync(popup, viewModel, Token);

    IViewModel CreatePopupViewModel(string popupName) => popupName switch
    {
        AdventureConstants.RelicListPopupName => new RelicListViewModel(
            Campaign.RelicStorage.AcquiredRelics.CountBy(static relic => relic)
                .Select((found, i) => new RelicOptionViewModel(_definitionProvider.GetRelicDefinition(found.Key.Id), i, _localization, found.Value))),
        AdventureConstants.CharacterListPopupName => new CharacterListViewModel(
            _player.MainInventory.Characters.Concat(_campaignController.GetAllyCharacters()), new AdventureCharacterGameplayStatsFactory(Campaign.CharacterStatsProvider)),
        AdventureConstants.QuestsPopupName => new AdventureQuestListViewModel(Campaign.QuestList, _pipeline.ContentManager!),
        _ => new AdventureInfoPopupViewModel(AdventureInfoPopupState.Map),
    };
}
