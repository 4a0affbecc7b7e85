namespace Corvel.Battle;

/// <summary>
/// The root of the battle's scene: brings the battle of the current mission to life, says when the player may touch it, and
/// ends it.
/// </summary>
public sealed partial class BattleSceneSetup : Component
{
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] IocContainer _iocContainer = null!;
    [Inject] PlayerModel _playerModel = null!;
    [Inject] ICharacterProvider _characterProvider = null!;
    [Inject] ILoggingService _logger = null!;
    [Inject] IAddressableResourceService _addressableResourceService = null!;
    [Inject] IGemAbilityOwnerProvider _gemAbilityOwnerProvider = null!;
    [Inject(optional: true)] FpsCounterService? _frameRates = null;

    [Setting] GemGridController _gemGridController = null!;
    [Setting] BattleBackgroundBehaviour _battleBackground = null!;
    [Setting] CombatEnemyGrid _combatEnemyGrid = null!;
    [Setting] HUD.HUD _hud = null!;
    [Setting] AbilityAnimationQueue _abilityAnimationQueue = null!;
    [Setting] TurnOperationsClient _turnOperationsClient = null!;
    [Setting] SceneObject _effectPoolRoot = null!;
    [Setting] BattleAudioController _battleAudioController = null!;
    [Setting] List<BattleMonkeyCommandsContext> _battleMonkeyCommandsContexts = [];

    IReadWriteBattleModel? _battleModel;
    BattleAssetManager? _assetManager;
    BattleVfxManager? _battleVfxManager;
    PreloadedAsset<SceneObject>? _figures;
    BattleScreenSettings? _battleScreenSettings;
    bool _inputLocked;
    bool _isPaid;

    public event Action? BattleInitialized;

    /// <summary>The player can make the first move.</summary>
    public event Action? BattleStarted;

    /// <summary>The rules have ended the battle; its last blows are still to be seen.</summary>
    public event Action? BattleEnding;

    public event Action? ModelChangeStarted;

    public event Action? ModelAndViewChangeEnded;

    /// <summary>Everything has been shown; the results may come.</summary>
    public event Action? BattleResolvedCallback;

    public event Action? SuccessfulMatchTurnAnimated;

    public event Action<bool>? InputEnabled;

    public event Action<bool>? AutoBattlerEnabled;

    /// <summary>The rules are changing the battle, or the screen still shows the last change.</summary>
    [NotCopied] public bool ModelChangeOngoing { get; set; }

    [NotCopied]
    public bool InputLocked
    {
        get => _inputLocked;
        set
        {
            _inputLocked = value;
            _gemGridController.EnableInput(!value);
            _hud.EnableInput(!value);
            foreach (var context in _battleMonkeyCommandsContexts) context.InputLocked = value;
            InputEnabled?.Invoke(!value);
        }
    }

    /// <summary>The player may have made the first move.</summary>
    public bool HasBattleStarted { get; private set; }

    /// <summary>As long as the scene shows it, also when the player has been paid for it and fights no more.</summary>
    public IReadOnlyBattleModel? Battle => _battleModel;

    public bool HasBattleEnded => _battleModel is { HasBattleEnded: true };

    public IAbilityAnimationQueue AnimationQueue => _abilityAnimationQueue;

    // --- The battle begins ---

    public async Task InitializeBattleAsync()
    {
        var last = _playerModel.BattleModel;
        // The scene has just opened, and the rules need a while to set up a battle.
        await Loop.Breathe(Loop.PageRoom);
        _commandPipeline.ExecuteCommand(new InitializeBattleCommand(_playerModel, _playerModel.CurrentMission, _abilityAnimationQueue));
        // When the rules refuse the battle, the error page is open already and leads on.
        if (_playerModel.BattleModel is not { } model || ReferenceEquals(model, last)) return;
        _battleModel = model;
        _iocContainer.RegisterSingleton(_battleModel, allowOverWrite: true);
        _iocContainer.RegisterSingleton<IReadOnlyBattleModel>(_battleModel, allowOverWrite: true);
        await InitAsync(_battleModel);
    }

    public async Task StartBattleAsync()
    {
        if (_battleModel is null) return;
        _frameRates?.StartRecording(_playerModel.CurrentMission.Id!, updateIntervalSeconds: 10, maxEventsAllowed: 50);
        await _turnOperationsClient.ExecuteStartBattleCommandAsync();
        HasBattleStarted = true;
        BattleStarted?.Invoke();
    }

    /// <summary>Everything that plays in the battle waits with its token, and ends here.</summary>
    public void Leave() => _turnOperationsClient.TerminateBattleAnimations();

    // --- It goes on ---

    public void StartModelChange()
    {
        InputLocked = true;
        ModelChangeOngoing = true;
        ModelChangeStarted?.Invoke();
    }

    public void EndModelAndViewChange()
    {
        ModelChangeOngoing = false;
        TryUnlockInput();
        ModelAndViewChangeEnded?.Invoke();
        if (_battleModel!.HasBattleEnded)
        {
            EndBattle();
            return;
        }
        _battleAudioController.FollowBattle(_battleModel.EnemyGrid);
        _hud.TryExecuteQueuedAbilityActivation().Forget();
    }

    public void OnSuccessfulMatchTurnAnimated() => SuccessfulMatchTurnAnimated?.Invoke();

    public void OnBattleEnding()
    {
        InputLocked = true;
        TryPay();
        BattleEnding?.Invoke();
    }

    public void TryUnlockInput()
    {
        if (!ModelChangeOngoing && !IsAutoBattlerEnabled && !_battleModel!.HasBattleEnded) InputLocked = false;
    }

    /// <summary>True if the tap has closed an explanation, and is used up.</summary>
    public bool TryBlockStateHudClick() => _hud.TryBlockStateHudClick();

    // --- The scene ---

    /// <summary>Everything waits for the start of the battle.</summary>
    protected override void OnWake()
    {
        InputLocked = true;
        ModelChangeOngoing = true;
        _hud.ManualTargetingEnabled += enabled =>
        {
            foreach (var context in _battleMonkeyCommandsContexts) context.ManualTargetingEnabled = enabled;
        };
        AutoBattlerEnabled += enabled => _hud.IsAutoBattlerEnabled = _abilityAnimationQueue.IsAutoBattlerEnabled = enabled;
    }

    protected override void OnAppPause(bool paused) => _battleScreenSettings?.SetScreenSleepEnabled(!paused);

    protected override void OnAppQuit() => _battleScreenSettings?.Reset();

    protected override void OnDestroyed()
    {
        Tweens.KillAll();
        Terminate();
    }

    // --- Steps ---

    IConfigProvider Config => _commandPipeline.GetConfigProvider();

    async Task InitAsync(IReadWriteBattleModel battleModel)
    {
        var (started, mission) = (Time.RealNow, _playerModel.CurrentMission);
        _logger.Info(() => $"Starting battle for mission {battleModel.MissionId}");
        _logger.Info(() => $"Battle init started on frame {Time.Frame}");
        await Loop.Breathe(Loop.PageRoom);
        await LoadArtAsync(battleModel);

        _iocContainer.Inject(_turnOperationsClient);
        _iocContainer.Inject(_gemGridController);
        _iocContainer.Inject(_combatEnemyGrid);
        _iocContainer.Inject(_hud);
        _iocContainer.Inject(_battleBackground);
        _iocContainer.Inject(_abilityAnimationQueue);
        _iocContainer.Inject(_battleAudioController);
        foreach (var context in _battleMonkeyCommandsContexts) _iocContainer.Inject(context);
        _gemGridController.ShowBoard();
        _hud.ShowEnemyWave(battleModel.EnemyGrid.CurrentWaveIndex + 1, battleModel.EnemyGrid.TotalWaves);

        _battleScreenSettings = new(Config);
        _turnOperationsClient.Init(StartModelChange, EndModelAndViewChange, OnSuccessfulMatchTurnAnimated, OnBattleEnding);
        _logger.Info(() => $"Battle init ended on frame {Time.Frame}. Took {Time.RealNow - started} seconds to load");
        _battleAudioController.InitializeBattleAudio(mission.GameplayMode, mission.MusicId);
        BattleInitialized?.Invoke();
    }

    async Task LoadArtAsync(IReadWriteBattleModel battleModel)
    {
        var team = battleModel.BattleTeam.Models.Select(hero => hero.Id).ToHashSet();
        var heroes = _characterProvider.Definitions.Where(hero => team.Contains(hero.Id)).ToList();
        var artAssetIds = heroes.Select(hero => hero.ArtAssetId).OfType<string>().ToHashSet();
        _assetManager = new(this, _addressableResourceService, _gemAbilityOwnerProvider);
        _iocContainer.RegisterSingleton(_assetManager, allowOverWrite: true);
        _battleVfxManager = new(_effectPoolRoot, _addressableResourceService, artAssetIds);
        _iocContainer.RegisterSingleton(_battleVfxManager, allowOverWrite: true);
        _iocContainer.Inject(_battleVfxManager);
        // Heroes step onto the stage for their powers, and foes come in waves: nobody is read while the battle goes on.
        IEnumerable<string?> figures =
        [
            .. battleModel.EnemyGrid.Models.Select(enemy => enemy.PrefabPath), .. _playerModel.CurrentMission.EnemyWaves.SelectMany(wave => wave).Select(enemy => enemy.PrefabPath),
            .. heroes.Select(hero => hero.FullBodyPrefabPath),
        ];
        _figures = new(this, _addressableResourceService, figures.OfType<string>().Distinct());
        await _assetManager.LoadingTask;
        await _battleVfxManager.LoadingTask;
        // Who could not be read is in the log already, and is read again when it is his turn to step up.
        await _figures.LoadingTask.ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing);
    }

    void EndBattle()
    {
        foreach (var context in _battleMonkeyCommandsContexts) context.BattleCompleted = true;
        _frameRates?.StopRecording();
        TryPay();
        _battleAudioController.EndBattleAudio(_battleModel!.EndResult!.EndCondition);
        AnimateBattleEndAsync().Forget();
    }

    /// <summary>
    /// Makes what the battle brought the player's, once, as soon as the rules know how it ended: whoever closes the window
    /// during the last blows has won all the same. Who flees comes here before there is an end.
    /// </summary>
    void TryPay()
    {
        if (_isPaid || !HasBattleEnded) return;
        _isPaid = true;
        _commandPipeline.ExecuteCommand(new BattleEndCommand(_playerModel));
        if (_playerModel.CurrentMission is { IsClaimable: true, GameplayMode: var mode }) BattleKind.Of(mode, _iocContainer).Claim(_commandPipeline);
        _commandPipeline.SaveModels();
    }

    async Task AnimateBattleEndAsync()
    {
        var before = _abilityAnimationQueue.PendingAnimationsCount;
        _abilityAnimationQueue.EnqueueGameEnd(_battleModel!.EndResult!.EndCondition);
        // Whoever flees waits for nothing.
        if (!_turnOperationsClient.ExitingBattle())
            await _abilityAnimationQueue.AnimateRangeAsync(new(before, _abilityAnimationQueue.PendingAnimationsCount), includeOutroDelay: true);
        BattleResolvedCallback?.Invoke();
    }

    void Terminate()
    {
        _battleScreenSettings?.Reset();
        _battleModel = null;
        _assetManager?.Dispose();
        _battleVfxManager?.Dispose();
        _figures?.Dispose();
        (_assetManager, _battleVfxManager, _figures) = (null, null, null);
        // Without a container the battle was never prepared.
        _iocContainer?.UnregisterSingleton<IReadWriteBattleModel>();
        _iocContainer?.UnregisterSingleton<IReadOnlyBattleModel>();
        _iocContainer?.UnregisterSingleton<BattleAssetManager>();
        _iocContainer?.UnregisterSingleton<BattleVfxManager>();
    }
}
