/*
 * Opens, moves and closes the tooltip of a hero or an enemy. A hold sends a show command upwards,
 * and OnAbilityTooltipRequested turns such a command into a call for the right side. A click calls
 * the same show methods directly, but only while a tooltip of its own side is up. Showing one side
 * closes the other and the effect bubble, then highlights the chosen one and lets the rest of its
 * side take input through the overlay. HideAbilityTooltips closes everything and clears the
 * highlights.
 */
namespace Corvel.Battle.HUD;

/// <summary>
/// Explains the hero or the enemy that the player holds a finger on. While one is explained, a tap on another of its side
/// moves the tooltip there, and any other tap closes it.
/// </summary>
public sealed class AbilityTooltipsController : Component, INotifyInjection, IClientCommandExecutor,
    ICanBlockBattleCharacterClick, ICanBlockBattleEnemyClick, ICanBlockBattleCharacterHold, ICanBlockBattleEnemyHold
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ICharacterUpgradeProvider _characterProvider = null!;
    [Inject] IEnemyProvider _enemyProvider = null!;
    [Inject] ILocalizationProvider _localizationProvider = null!;

    [Setting] CommandContext _sendCommandUpwards = null!;
    [Setting] BattleHighlightController _highlightController = null!;
    [Setting] CombatEnemyGrid _combatEnemyGrid = null!;
    [Setting] BattleTeamHud _battleTeamHud = null!;
    [Setting] AbilityTooltip _characterAbilityTooltip = null!;
    [Setting] AbilityTooltip _enemyAbilityTooltip = null!;
    [Setting] TemporaryEffectTooltip _temporaryEffectTooltip = null!;

    /// <summary>
    /// The show methods close the other side before they open their own, so they leave at most one
    /// of the two up.
    /// </summary>
    public bool AnyAbilityTooltipShown => _characterAbilityTooltip.IsShown || _enemyAbilityTooltip.IsShown;

    public BattleTeamHud BattleTeamHud => _battleTeamHud;

    public void OnDependencyInjectionCompleted()
    {
        // These objects have injected fields of their own. TemporaryEffectTooltip.Show, for one,
        // throws while its localization provider is null.
        _iocContainer.Inject(_sendCommandUpwards);
        _iocContainer.Inject(_characterAbilityTooltip);
        _iocContainer.Inject(_enemyAbilityTooltip);
        _iocContainer.Inject(_temporaryEffectTooltip);
    }

    // --- Touches ---

    public bool TryBlockCharacterClick(string characterLocalId)
    {
        // Only the tooltip of the same side counts: with an enemy explained, a click on a hero
        // returns false here.
        if (!_characterAbilityTooltip.IsShown) return false;
        ShowCharacterAbilityTooltip(characterLocalId);
        return true;
    }

    public bool TryBlockEnemyClick(string enemyLocalId)
    {
        if (!_enemyAbilityTooltip.IsShown) return false;
        ShowEnemyAbilityTooltip(enemyLocalId);
        return true;
    }

    /// <summary>
    /// A hold is reported as blocked whatever is shown, since RequestTooltip returns true in each
    /// case.
    /// </summary>
    public bool TryBlockCharacterHold(string characterLocalId) => RequestTooltip(characterLocalId, isCharacter: true);

    public bool TryBlockEnemyHold(string enemyLocalId) => RequestTooltip(enemyLocalId, isCharacter: false);

    /// <summary>A turn begins: nothing may cover it.</summary>
    public void OnInputEnabled(bool inputEnabled)
    {
        if (!inputEnabled) TryHideAbilityTooltips();
    }

    public void OnTooltipBackgroundClicked(PointerEvent eventData)
    {
        if (AnyAbilityTooltipShown) _sendCommandUpwards.SendCommand(new HideAbilityTooltipClientCommand());
    }

    // --- Commands ---

    public void OnAbilityTooltipRequested(ShowAbilityTooltipClientCommand command)
    {
        ArgumentNullException.ThrowIfNull(command);
        if (command.EntityIsCharacter) ShowCharacterAbilityTooltip(command.EntityLocalId);
        else ShowEnemyAbilityTooltip(command.EntityLocalId);
    }

    public void OnHideAbilityTooltip(HideAbilityTooltipClientCommand command)
    {
        ArgumentNullException.ThrowIfNull(command);
        TryHideAbilityTooltips();
    }

    public void OnToggleTemporaryEffectTooltip(ToggleTemporaryEffectTooltipClientCommand command) =>
        _temporaryEffectTooltip.Toggle(command.TemporaryEffectId, command.WorldPos);

    public void OnHideTemporaryEffectTooltip(CloseTemporaryEffectTooltipClientCommand command) => _temporaryEffectTooltip.Hide();

    // --- Tooltips ---

    public void ShowCharacterAbilityTooltip(string characterLocalId)
    {
        // An empty id is refused with the same exception as a null one, before anything on the
        // screen changes.
        if (string.IsNullOrEmpty(characterLocalId)) throw new ArgumentNullException(nameof(characterLocalId));
        _enemyAbilityTooltip.DisableTooltip();
        _temporaryEffectTooltip.Hide();
        var shown = _battleTeamHud.LocateCharacter(characterLocalId);
        var hero = shown.CharacterModel;
        var name = _localizationProvider.Get(_characterProvider.GetDefinition(hero.Id).NameKey);
        var isOpen = _characterAbilityTooltip.ToggleTooltip(
            hero.Id, hero.LocalId, name, hero.Faction, hero.Level, hero.CurrentHealth, hero.MaxHealth, hero.CurrentAttack, hero.TemporaryEffectController);
        // False means that this call has closed the tooltip, so the highlights have to go with it.
        if (!isOpen)
        {
            HideAbilityTooltips();
            return;
        }
        // The tooltip may be moving here from another hero, whose highlight would otherwise stay
        // on beside the new one.
        _highlightController.DisableAllHighlights();
        _highlightController.HighlightCharacters(shown);
        // The others stay open to taps, which is how TryBlockCharacterClick can move the tooltip
        // to one of them. The hero already explained is left out.
        _highlightController.EnableCharacterInputThroughHighlightOverlay(_battleTeamHud.GetAllCharacters().Where(other => other != shown));
    }

    public void ShowEnemyAbilityTooltip(string enemyLocalId)
    {
        if (string.IsNullOrEmpty(enemyLocalId)) throw new ArgumentNullException(nameof(enemyLocalId));
        _characterAbilityTooltip.DisableTooltip();
        _temporaryEffectTooltip.Hide();
        var shown = _combatEnemyGrid.LocateEnemy(enemyLocalId);
        var enemy = shown.EnemyModel;
        // The enemy's id must have a definition: a null result would throw at NameKey.
        var name = _localizationProvider.Get(_enemyProvider.FindDefinition(enemy.Id)!.NameKey);
        if (!_enemyAbilityTooltip.ToggleTooltip(enemy.Id, enemy.LocalId, name, enemy.Faction, enemy.Level, enemy.TemporaryEffectController))
        {
            HideAbilityTooltips();
            return;
        }
        _highlightController.DisableAllHighlights();
        _highlightController.HighlightEnemies(shown);
        _highlightController.EnableEnemyInputThroughHighlightOverlay(_combatEnemyGrid.GetAllEnemies().Where(other => other != shown));
    }

    /// <summary>
    /// Tells the caller whether an ability tooltip was up and has been closed by this call.
    /// </summary>
    public bool TryHideAbilityTooltips()
    {
        if (!AnyAbilityTooltipShown) return false;
        HideAbilityTooltips();
        return true;
    }

    /// <summary>
    /// Checks nothing first, because the show methods call it just after ToggleTooltip has closed
    /// the tooltip. TryHideAbilityTooltips would then find none shown and leave the highlights on.
    /// </summary>
    public void HideAbilityTooltips()
    {
        _characterAbilityTooltip.DisableTooltip();
        _enemyAbilityTooltip.DisableTooltip();
        _temporaryEffectTooltip.Hide();
        _highlightController.DisableAllHighlights();
    }

    protected override void OnWake() => _highlightController.ExclusionOverlayClicked += OnTooltipBackgroundClicked;

    /// <summary>
    /// Only asks for the tooltip. It opens when the command comes back through
    /// OnAbilityTooltipRequested, not in this call.
    /// </summary>
    bool RequestTooltip(string localId, bool isCharacter)
    {
        _sendCommandUpwards.SendCommand(new ShowAbilityTooltipClientCommand(localId, isCharacter));
        return true;
    }
}
