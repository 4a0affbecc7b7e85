namespace Corvel.Battle.HUD;

/// <summary>Lets the player pick the enemy or the gem that an ability strikes. Every other touch calls it off.</summary>
public sealed class ManualTargetingController : Component, INotifyInjection, IClientCommandExecutor,
    ICanBlockBattleEnemyClick, ICanBlockBattleEnemyHold, ICanBlockBattleCharacterClick, ICanBlockBattleCharacterHold
{
    public enum ManualTargetingState
    {
        Disabled = 0,
        Initialized = 1,
        WaitingForSelection = 2,
        SelectionDone = 3,
    }

    [Inject] IocContainer _iocContainer = null!;
    [Inject] IReadOnlyBattleModel _battleModel = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] PlayerModel _player = null!;

    [Setting] BattleTeamHud _battleTeamHud = null!;
    [Setting] CombatEnemyGrid _combatEnemyGrid = null!;
    [Setting] GemGridController _gemGrid = null!;
    [Setting] BattleHighlightController _highlightController = null!;
    [Setting] CommandContext _sendCommandUpwards = null!;
    [Setting] Canvas _targetPromptCanvas = null!;
    [Setting] Canvas _cancelPromptCanvas = null!;
    [Setting] Text _selectTargetPrompt = null!;
    [Setting] Text _explanation = null!;
    [Setting] Text _noTargetsAvailablePrompt = null!;
    [Setting] Text _cancelTargetingPrompt = null!;
    [Setting] string _selectEnemyTargetPromptLocalizationKey = "ManualTargeting.Info.SelectEnemyTarget";
    [Setting] string _selectGemTargetPromptLocalizationKey = "ManualTargeting.Info.SelectGemTarget";
    [Setting] string _noTargetsAvailablePromptLocalizationKey = "ManualTargeting.Info.NoTargetsAvailable";
    [Setting] string _cancelTargetingPromptLocalizationKey = "ManualTargeting.Info.CancelTargeting";

    CancellationTokenSource? _manualSelectionCancellationSource;
    ManualTargetSelection _currentSelection;
    EnumStateMachine<ManualTargetingState> _stateMachine;
    IReadOnlyList<EnemyBattleModel>? _validEnemyTargets;
    IReadOnlyList<GridIndex>? _validGridTargets;
    string _selectEnemyTargetPromptText = "";

    /// <summary>Raised with true when the player has to pick, and with false when that is over.</summary>
    public event Action<bool>? TargetingSelectionEnabled;

    public ManualSelectorType CurrentTargetingType { get; private set; }

    public bool IsManualSelectionOngoing => _stateMachine.State != ManualTargetingState.Disabled;

    public List<EnemyBattleModel>? ValidEnemyTargets => _validEnemyTargets?.ToList();

    public List<GridIndex>? ValidGridTargets => _validGridTargets?.ToList();

    public void OnDependencyInjectionCompleted()
    {
        _iocContainer.Inject(_sendCommandUpwards);
        _selectEnemyTargetPromptText = _localization.Get(_selectEnemyTargetPromptLocalizationKey);
        _noTargetsAvailablePrompt.Value = _localization.Get(_noTargetsAvailablePromptLocalizationKey);
        _cancelTargetingPrompt.Value = _localization.Get(_cancelTargetingPromptLocalizationKey);
    }

    /// <summary>Ends at once for an ability that finds its targets itself.</summary>
    public async Task<ManualTargetingResult> HandleTargetingAsync(CharacterBattleModel character)
    {
        ArgumentNullException.ThrowIfNull(character);
        _stateMachine.EnsureState(ManualTargetingState.Disabled);
        try
        {
            Initialize(character);
            var cancelled = CurrentTargetingType switch
            {
                ManualSelectorType.None => false,
                ManualSelectorType.Gem => await PickGemAsync(character),
                ManualSelectorType.Enemy => await PickEnemyAsync(character),
                _ => throw new NotImplementedException($"Manual targeting for {nameof(ManualSelectorType)} {CurrentTargetingType} not implemented yet!"),
            };
            return new(cancelled, _currentSelection);
        }
        finally
        {
            TryEndManualTargeting(null);
        }
    }

    public void TryEndManualTargeting(PointerEvent? eventData)
    {
        _manualSelectionCancellationSource?.Cancel();
        _manualSelectionCancellationSource?.Dispose();
        _manualSelectionCancellationSource = null;
        if (IsManualSelectionOngoing)
        {
            _highlightController.DisableAllHighlights();
            CurrentTargetingType = ManualSelectorType.None;
            _gemGrid.EnableSwaps(true);
            // It would ask for a target again. Where nobody was to pick one, a quick touch means what it touches.
            if (_stateMachine.State == ManualTargetingState.WaitingForSelection) Pointers.Current.LetSecondClickPass();
            _stateMachine.SwitchState(ManualTargetingState.Disabled);
        }
        ShowPrompts(false);
        TargetingSelectionEnabled?.Invoke(false);
    }

    // --- Touches ---

    public bool TryCancelManualTargeting()
    {
        if (!IsManualSelectionOngoing) return false;
        _sendCommandUpwards.SendCommand(new CancelManualTargetSelectionClientCommand());
        return true;
    }

    public bool TryBlockCharacterClick(string characterLocalId) => TryCancelManualTargeting();

    public bool TryBlockCharacterHold(string characterLocalId) => TryCancelManualTargeting();

    public bool TryBlockEnemyClick(string enemyLocalId) => TrySelectEnemy(enemyLocalId);

    public bool TryBlockEnemyHold(string enemyLocalId) => TrySelectEnemy(enemyLocalId);

    public void HandleManuallySelectEnemyClientCommand(ManuallySelectEnemyClientCommand command)
    {
        ArgumentNullException.ThrowIfNull(command);
        if (!IsWaitingFor(ManualSelectorType.Enemy)) return;
        if (_validEnemyTargets is null)
            throw new InvalidOperationException("Cannot validate enemy selection before initializing the list of valid targets.");
        if (_validEnemyTargets.All(enemy => enemy.LocalId != command.EnemyLocalId))
            throw new InvalidOperationException($"Manual selection resulted in an invalid enemy ({command.EnemyLocalId}) being selected!");
        _validEnemyTargets = null;
        Select(new(_combatEnemyGrid.EnemyIndexFromId(command.EnemyLocalId)));
    }

    public void HandleManuallySelectGemClientCommand(ManuallySelectGemClientCommand command)
    {
        ArgumentNullException.ThrowIfNull(command);
        if (!IsWaitingFor(ManualSelectorType.Gem)) return;
        if (_validGridTargets is null)
            throw new InvalidOperationException("Cannot validate gem selection before initializing the list of valid targets.");
        if (!_validGridTargets.Contains(command.GemIndex))
            throw new InvalidOperationException($"Manual selection resulted in an invalid gem ({command.GemIndex}) being selected!");
        _validGridTargets = null;
        Select(new(command.GemIndex));
    }

    public void HandleCancelManualTargetSelectionClientCommand(CancelManualTargetSelectionClientCommand command)
    {
        ArgumentNullException.ThrowIfNull(command);
        if (_stateMachine.State is ManualTargetingState.Initialized or ManualTargetingState.WaitingForSelection)
            TryEndManualTargeting(null);
    }

    protected override void OnWake()
    {
        _gemGrid.TouchRegistered += OnGemClicked;
        _highlightController.ExclusionOverlayClicked += TryEndManualTargeting;
        ShowPrompts(false);
    }

    protected override void OnDestroyed() => _manualSelectionCancellationSource?.Cancel();

    void Initialize(CharacterBattleModel character)
    {
        _gemGrid.EnableSwaps(false);
        _manualSelectionCancellationSource = new();
        _currentSelection = default;
        CurrentTargetingType = _battleTeamHud.GetActivatedAbilityTargetSelector(character).ManualSelectorType();
        _stateMachine.SwitchState(ManualTargetingState.Initialized);
        TargetingSelectionEnabled?.Invoke(true);
    }

    async Task<bool> PickEnemyAsync(CharacterBattleModel character)
    {
        StartWaiting();
        var targets = ManualTargetSelectionHelper.GetValidEnemyTargetsForManualActivatedAbility(character, _battleModel.AbilityRegistry);
        _validEnemyTargets = targets;
        Prompt(AskForEnemy(targets), "", targets.Count > 0);
        _highlightController.HighlightCharacters(_battleTeamHud.LocateCharacter(character.LocalId));
        _highlightController.HighlightEnemies(targets.Select(enemy => _combatEnemyGrid.LocateEnemy(enemy.LocalId)));
        return !await WaitForSelectionAsync(character);
    }

    async Task<bool> PickGemAsync(CharacterBattleModel character)
    {
        StartWaiting();
        var targets = ManualTargetSelectionHelper.GetValidGridTargetsForManualActivatedAbility(character, _battleModel.AbilityRegistry);
        _validGridTargets = targets;
        Prompt(AskForGems(character), Explain(character), targets.Count > 0);
        try
        {
            _gemGrid.EnableSelectionMode(targets);
            _highlightController.HighlightCharacters(_battleTeamHud.LocateCharacter(character.LocalId));
            _highlightController.HighlightGems(targets.Select(cell => _gemGrid.GemControllers.GetTileAt(cell)).OfType<GemController>());
            return !await WaitForSelectionAsync(character);
        }
        finally
        {
            _gemGrid.DisableSelectionMode();
        }
    }

    void StartWaiting()
    {
        _stateMachine.EnsureState(ManualTargetingState.Initialized);
        _stateMachine.SwitchState(ManualTargetingState.WaitingForSelection);
        // It would call the choice off again.
        Pointers.Current.LetSecondClickPass();
    }

    /// <returns>False when the player has thought better of it, or nothing is left to aim: the battle is over, or the power has been used.</returns>
    async Task<bool> WaitForSelectionAsync(CharacterBattleModel character)
    {
        var withdrawal = _manualSelectionCancellationSource!.Token;
        await AsyncUtilities.WaitForConditionAsync(() => _currentSelection != default || IsOver(), CancellationToken.None);
        return !IsOver();

        bool IsOver() => withdrawal.IsCancellationRequested || _battleModel.HasBattleEnded || !character.IsFullMana;
    }

    /// <summary>Whoever stands in the way is the only choice. Nobody would know why the others are dark.</summary>
    string AskForEnemy(IEnumerable<EnemyBattleModel> targets) =>
        targets.Any(enemy => enemy.TemporaryEffectController.HasTemporaryEffect(TemporaryEffectId.Distract))
            ? TemporaryEffectId.Distract.GetDescription(_localization)
            : _selectEnemyTargetPromptText;

    string AskForGems(CharacterBattleModel character) => _localization.Get(_battleTeamHud.GetActivatedAbilityTargetSelector(character) switch
    {
        TargetSelectorId.ManuallySelectedGemAndSameColumn => "ManualTargeting.Info.SelectColumn",
        TargetSelectorId.ManuallySelectedGemAndSameRow => "ManualTargeting.Info.SelectRow",
        TargetSelectorId.ManuallySelectedGemAndSameColor => "ManualTargeting.Info.SelectColour",
        _ => _selectGemTargetPromptLocalizationKey,
    });

    /// <summary>What becomes of the gems, over the field: no foe has to be seen there.</summary>
    string Explain(CharacterBattleModel character) =>
        _player.AbilityDefinitionProvider.GetAbilitiesForLevel(character.Id, character.Level)?.GetValueOrDefault(SlotId.Activated) is { } power
            ? _localization.Get(power.DescriptionKey)
            : "";

    void Prompt(string selectText, string explanation, bool hasTargets)
    {
        (_selectTargetPrompt.Value, _explanation.Value) = (selectText, explanation);
        _selectTargetPrompt.Owner.SetActive(hasTargets);
        _noTargetsAvailablePrompt.Owner.SetActive(!hasTargets);
        ShowPrompts(true);
    }

    void ShowPrompts(bool show) => _targetPromptCanvas.Enabled = _cancelPromptCanvas.Enabled = show;

    void OnGemClicked(GridIndex cell)
    {
        if (IsWaitingFor(ManualSelectorType.Gem))
            _sendCommandUpwards.SendCommand(new ManuallySelectGemClientCommand(cell));
    }

    bool TrySelectEnemy(string enemyId)
    {
        if (string.IsNullOrEmpty(enemyId)) throw new ArgumentNullException(nameof(enemyId));
        if (!IsWaitingFor(ManualSelectorType.Enemy)) return false;
        _sendCommandUpwards.SendCommand(new ManuallySelectEnemyClientCommand(enemyId));
        return true;
    }

    bool IsWaitingFor(ManualSelectorType type) => _stateMachine.State == ManualTargetingState.WaitingForSelection && CurrentTargetingType == type;

    void Select(ManualTargetSelection selection)
    {
        _currentSelection = selection;
        _stateMachine.SwitchState(ManualTargetingState.SelectionDone);
    }
}
