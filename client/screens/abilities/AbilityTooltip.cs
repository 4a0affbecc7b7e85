/*
 * Shows one tooltip panel for one owner at a time and closes it when the same owner is toggled
 * again. EnableTooltip gathers abilities, icons and numbers into a view model and binds it to the
 * panel; DisableTooltip drops the model and hides the panel. The view model doubles as the open
 * state, so the two methods must change it together with the panel. Clicks on effect buttons are
 * turned into a command and sent upwards. Injection has to finish before a tooltip can be opened.
 */
namespace Corvel.UI;

/// <summary>Explains a hero or an enemy: its abilities, its numbers and what it is under.</summary>
public sealed class AbilityTooltip : Component, IClientCommandExecutor, INotifyInjection
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] PlayerModel _playerModel = null!;
    [Inject] GameDataContainer _gameData = null!;
    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] MetricPrefixFormatter _metricPrefixFormatter = null!;

    /// <summary>Binds the panel, and is on it.</summary>
    [Setting] DataContext _tooltipDataContext = null!;
    [Setting] SceneObject _temporaryEffectButtonParent = null!;
    [Setting] CommandContext _sendCommandUpwards = null!;
    /// <summary>
    /// Null exactly while the tooltip counts as closed; IsShown and the owner check rely on it.
    /// </summary>
    AbilityTooltipViewModel? _viewModel;

    public bool IsShown => _viewModel is not null;

    public void OnDependencyInjectionCompleted()
    {
        _iocContainer.Inject(_tooltipDataContext);
        _iocContainer.Inject(_sendCommandUpwards);
        // Starts closed, whatever state the panel was saved in.
        DisableTooltip();
    }

    /// <summary>Closes the tooltip when it shows this owner already; else shows the owner.</summary>
    /// <returns>Whether it is open now.</returns>
    public bool ToggleTooltip(
        string ownerDefinitionId, string ownerLocalId, string ownerDisplayName, FactionColor ownerFaction, int ownerLevel,
        FixedPoint ownerCurrentHealth, FixedPoint ownerMaxHealth, FixedPoint ownerAttack, IReadOnlyTemporaryEffectController? temporaryEffects)
    {
        if (IsTooltipForOwnerAlreadyOpen(ownerDefinitionId, ownerLocalId))
        {
            DisableTooltip();
            return false;
        }
        // Another owner's tooltip needn't be closed first: with A open, toggling B replaces the
        // view model and returns true.
        EnableTooltip(ownerDefinitionId, ownerLocalId, ownerDisplayName, ownerFaction, ownerLevel, ownerCurrentHealth, ownerMaxHealth, ownerAttack, temporaryEffects);
        return true;
    }

    /// <summary>
    /// For owners without battle numbers: health, maximum health and attack are passed as 0.
    /// </summary>
    public bool ToggleTooltip(
        string ownerDefinitionId, string ownerLocalId, string ownerDisplayName, FactionColor ownerFaction, int ownerLevel,
        IReadOnlyTemporaryEffectController? temporaryEffects) =>
        ToggleTooltip(ownerDefinitionId, ownerLocalId, ownerDisplayName, ownerFaction, ownerLevel, 0, 0, 0, temporaryEffects);

    /// <summary>
    /// Both ids must match, so two enemies of one definition with different local ids count as
    /// different owners. False while nothing is shown.
    /// </summary>
    public bool IsTooltipForOwnerAlreadyOpen(string definitionId, string localId) =>
        _viewModel is { } shown && shown.DefinitionId == definitionId && shown.LocalId == localId;

    public void EnableTooltip(
        string ownerDefinitionId, string ownerLocalId, string ownerDisplayName, FactionColor ownerFaction, int ownerLevel,
        FixedPoint ownerCurrentHealth, FixedPoint ownerMaxHealth, FixedPoint ownerAttack, IReadOnlyTemporaryEffectController? temporaryEffects)
    {
        // Abilities depend on the owner's level, and hidden slots are taken out before the view
        // model sees them.
        var abilities = AbilityTooltipViewModel.RemoveHiddenSlots(_playerModel.AbilityDefinitionProvider.GetAbilitiesForLevel(ownerDefinitionId, ownerLevel));
        // The second icon is for the colour that the owner's faction is weak to. The numbers are
        // passed as they stand at opening.
        _viewModel = new(
            ownerDefinitionId, ownerLocalId, ownerDisplayName,
            _gameData.GetColorIconPath(ownerFaction), _gameData.GetColorIconPath(ownerFaction.GetWeakToFactionColor()),
            ownerCurrentHealth, ownerMaxHealth, ownerAttack, abilities, _localizationProvider, _metricPrefixFormatter, temporaryEffects);
        _tooltipDataContext.Owner.SetActive(true);
        _tooltipDataContext.Initialize(_viewModel);
    }

    public void DisableTooltip()
    {
        _viewModel = null;
        _tooltipDataContext.Owner.SetActive(false);
    }

    /// <summary>The effect is explained beside its button.</summary>
    public void HandleTemporaryEffectTooltipClickedClientCommand(TemporaryEffectButtonClickedClientCommand command)
    {
        // The same index picks the button and its view model, so the active children must stand in
        // the order of TemporaryEffectButtonViewModels.
        var button = _temporaryEffectButtonParent.GetActiveChild(command.TemporaryEffectButtonIndex);
        // Needs an open tooltip, since the view model is null otherwise.
        var effect = _viewModel!.TemporaryEffectButtonViewModels[command.TemporaryEffectButtonIndex].TemporaryEffect;
        _sendCommandUpwards.SendCommand(new ToggleTemporaryEffectTooltipClientCommand(effect.Id, button.WorldPosition));
    }
}
