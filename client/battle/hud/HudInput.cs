namespace Corvel.Battle.HUD;

/// <summary>Lets touches reach the interface of the battle or not, and offers those on fighters to whoever may want them.</summary>
public sealed class HudInput : Component, IClientCommandExecutor
{
    [Setting] Canvas _graphicRaycaster = null!;
    [Setting] SceneObject _characterHudParent = null!;
    [Setting] SceneObject _enemyHudParent = null!;

    ICanBlockBattleCharacterClick[]? _characterClickBlockers;
    ICanBlockBattleEnemyClick[]? _enemyClickBlockers;
    ICanBlockBattleCharacterHold[] _characterHoldBlockers = [];
    ICanBlockBattleEnemyHold[] _enemyHoldBlockers = [];
    bool _isHoldInputLocked;

    /// <summary>Raised at the end of every switch; false also when only the portraits answer.</summary>
    public event Action<bool>? InputEnabled;

    public void Init(
        ICanBlockBattleCharacterClick[] characterClickBlockers, ICanBlockBattleEnemyClick[] enemyClickBlockers,
        ICanBlockBattleCharacterHold[] characterHoldBlockers, ICanBlockBattleEnemyHold[] enemyHoldBlockers)
    {
        if (_characterClickBlockers is not null)
            throw new InvalidOperationException("Character click blockers have already been registered!");
        if (_enemyClickBlockers is not null)
            throw new InvalidOperationException("Enemy click blockers have already been registered!");
        (_characterClickBlockers, _enemyClickBlockers) = (characterClickBlockers, enemyClickBlockers);
        (_characterHoldBlockers, _enemyHoldBlockers) = (characterHoldBlockers, enemyHoldBlockers);
    }

    public void EnableInput(bool enableInput)
    {
        _graphicRaycaster.TakesInput = enableInput;
        Switch(_characterHudParent, enableInput);
        Switch(_enemyHudParent, enableInput);
        _isHoldInputLocked = !enableInput;
        InputEnabled?.Invoke(enableInput);
        if (enableInput) Pointers.Current.PressAnew();
    }

    /// <summary>A tap on a portrait can still ask for an ability, for later.</summary>
    public void LockAllButCharacterPortraitClickInput()
    {
        _graphicRaycaster.TakesInput = false;
        Switch(_enemyHudParent, false);
        _isHoldInputLocked = true;
        InputEnabled?.Invoke(false);
    }

    public void OnCharacterClicked(BattleCharacterClickedClientCommand command)
    {
        ArgumentNullException.ThrowIfNull(command);
        foreach (var blocker in _characterClickBlockers ?? [])
            if (blocker.TryBlockCharacterClick(command.CharacterLocalId)) return;
    }

    public void OnEnemyClicked(BattleEnemyClickedClientCommand command)
    {
        ArgumentNullException.ThrowIfNull(command);
        foreach (var blocker in _enemyClickBlockers ?? [])
            if (blocker.TryBlockEnemyClick(command.EnemyLocalId)) return;
    }

    public void OnCharacterHeld(BattleCharacterHeldClientCommand command)
    {
        ArgumentNullException.ThrowIfNull(command);
        if (_isHoldInputLocked) return;
        foreach (var blocker in _characterHoldBlockers)
            if (blocker.TryBlockCharacterHold(command.CharacterLocalId)) return;
    }

    public void OnEnemyHeld(BattleEnemyHeldClientCommand command)
    {
        ArgumentNullException.ThrowIfNull(command);
        if (_isHoldInputLocked) return;
        foreach (var blocker in _enemyHoldBlockers)
            if (blocker.TryBlockEnemyHold(command.EnemyLocalId)) return;
    }

    /// <summary>Looks for the canvases anew each time: enemies come and go.</summary>
    static void Switch(SceneObject parent, bool takesInput)
    {
        foreach (var canvas in parent.AllInChildren<Canvas>(includeInactive: true)) canvas.TakesInput = takesInput;
    }
}
