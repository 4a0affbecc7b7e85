namespace Corvel.Battle.HUD;

/// <summary>
/// The interface of a battle. A tap on a portrait asks for the hero's ability; while a turn is still being shown, the wish is
/// kept and granted after it.
/// </summary>
public sealed class HUD : Component, INotifyInjection, ICanBlockBattleCharacterClick, IClientCommandExecutor
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] OrthoCameraScaler _orthoCameraScaler = null!;
    [Inject] PlayerModel? _playerModel;

    [Setting] HudInput _hudInput = null!;
    [Setting] AbilityTooltipsController _abilityTooltipsController = null!;
    [Setting] ManualTargetingController _manualTargetingController = null!;
    [Setting] GemTooltipController _gemTooltipController = null!;
    [Setting] CombatEnemyGrid _combatEnemyGrid = null!;
    [Setting] BattleTeamHud _battleTeamHud = null!;
    [Setting] EnemyWaveTextController _enemyWaveTextController = null!;
    [Setting] CommandContext _sendCommandUpwards = null!;

    readonly Queue<TryActivateCharacterAbilityClientCommand> _abilityActivationCommandQueue = [];
    bool _canQueueAbilityActivations;

    /// <summary>Raised with true when the player has to pick a target, and with false when that is over.</summary>
    public event Action<bool>? ManualTargetingEnabled;

    /// <summary>Whoever lets the game play has no wishes left: a kept one would ask for a target that nobody picks.</summary>
    [NotCopied]
    public bool IsAutoBattlerEnabled
    {
        get;
        set
        {
            field = value;
            if (value) _abilityActivationCommandQueue.Clear();
        }
    }

    public BattleTeamHud BattleTeamHud => _battleTeamHud;

    public void OnDependencyInjectionCompleted()
    {
        Owner.InParents<Canvas>()!.WorldCamera = _orthoCameraScaler.Camera;
        _iocContainer.Inject(_sendCommandUpwards);
        _iocContainer.Inject(_abilityTooltipsController);
        _iocContainer.Inject(_manualTargetingController);
        _iocContainer.Inject(_gemTooltipController);
        _iocContainer.Inject(_combatEnemyGrid);
        _iocContainer.Inject(_battleTeamHud);
        _iocContainer.Inject(_enemyWaveTextController);
        foreach (var item in Owner.Root.AllInChildren<BattleLocalizedItem>(includeInactive: true)) _iocContainer.Inject(item);
    }

    public void AnnounceEnemyWave(int currentWave, int totalWaves) => _enemyWaveTextController.AnnounceEnemyWave(currentWave, totalWaves);

    public void ShowEnemyWave(int currentWave, int totalWaves) => _enemyWaveTextController.ShowEnemyWave(currentWave, totalWaves);

    // --- Input ---

    public void EnableInput(bool enableInput)
    {
        if (ShouldAllowCharacterPortraitInput(enableInput)) _hudInput.LockAllButCharacterPortraitClickInput();
        else _hudInput.EnableInput(enableInput);
    }

    public bool ShouldAllowCharacterPortraitInput(bool enableInput) => CanWaitForAbilities && !enableInput && !IsAutoBattlerEnabled;

    /// <summary>The first tap on a button only closes an open tooltip, or calls off the choice of a target.</summary>
    public bool TryBlockStateHudClick() => _manualTargetingController.TryCancelManualTargeting() || _abilityTooltipsController.TryHideAbilityTooltips() || _gemTooltipController.TryHideAbilityTooltip();

    /// <summary>Nobody else wanted the tap: it is meant for the ability.</summary>
    public bool TryBlockCharacterClick(string characterLocalId)
    {
        _sendCommandUpwards.SendCommand(new TryActivateCharacterAbilityClientCommand(characterLocalId));
        return true;
    }

    // --- Abilities ---

    public Task HandleTryActivateCharacterAbilityClientCommandAsync(TryActivateCharacterAbilityClientCommand command) =>
        HandleTryActivateCharacterAbilityClientCommandAsync(command, queueIfPossible: true);

    /// <returns>True when the ability was sent into battle.</returns>
    public async Task<bool> HandleTryActivateCharacterAbilityClientCommandAsync(TryActivateCharacterAbilityClientCommand command, bool queueIfPossible)
    {
        ArgumentNullException.ThrowIfNull(command);
        var character = _battleTeamHud.LocateCharacter(command.CharacterLocalId);
        if (!CanExecuteActivatedAbility(character))
        {
            if (queueIfPossible) character.ShowMissingCharge();
            return false;
        }
        if (ShouldQueueAbilityActivation(queueIfPossible))
        {
            EnqueueAbilityActivationClientCommand(command);
            return false;
        }
        var targeting = await _manualTargetingController.HandleTargetingAsync(character.CharacterModel);
        if (targeting.SelectionCancelled) return false;
        _battleTeamHud.ExecuteCharacterAbility(character.CharacterModel, targeting.Targets);
        return true;
    }

    public static bool CanExecuteActivatedAbility(CharacterHud characterHud) => characterHud is { CharacterModel.IsAlive: true, IsFullManaShown: true };

    public bool ShouldQueueAbilityActivation(bool queueIfPossible) => queueIfPossible && CanWaitForAbilities && _canQueueAbilityActivations;

    void EnqueueAbilityActivationClientCommand(TryActivateCharacterAbilityClientCommand command)
    {
        if (!IsAbilityActivationCommandAlreadyQueued(command)) _abilityActivationCommandQueue.Enqueue(command);
    }

    bool IsAbilityActivationCommandAlreadyQueued(TryActivateCharacterAbilityClientCommand command) =>
        _abilityActivationCommandQueue.Any(queued => queued.CharacterLocalId == command.CharacterLocalId);

    /// <summary>Grants the oldest wish that is still possible; the others wait for the end of that turn.</summary>
    public async Task TryExecuteQueuedAbilityActivation()
    {
        while (_abilityActivationCommandQueue.TryDequeue(out var command))
            if (await HandleTryActivateCharacterAbilityClientCommandAsync(command, queueIfPossible: false)) return;
    }

    bool CanWaitForAbilities => _playerModel?.IsFeatureUnlocked(FeatureUnlock.AbilityActivationQueue) == true;

    protected override void OnWake()
    {
        _hudInput.Init(
            [_manualTargetingController, _abilityTooltipsController, this],
            [_manualTargetingController, _abilityTooltipsController],
            [_manualTargetingController, _abilityTooltipsController],
            [_manualTargetingController, _abilityTooltipsController]);
        _hudInput.InputEnabled += _abilityTooltipsController.OnInputEnabled;
        _hudInput.InputEnabled += inputEnabled => _canQueueAbilityActivations = !inputEnabled && !IsAutoBattlerEnabled;
        _manualTargetingController.TargetingSelectionEnabled += enabled => ManualTargetingEnabled?.Invoke(enabled);
    }
}
