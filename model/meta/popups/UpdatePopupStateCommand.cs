/*
 * Switches on the toggle of one popup, which takes it out of what
 * PopupInformationDefinitionHelper.GetAvailablePopupsDefinitions returns. The command stores just
 * a reference to the inventory and the popup's id, and resolves both on execution.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player has seen a piece of information.</summary>
public sealed class UpdatePopupStateCommand : ModelCommand
{
    [JsonProperty] ModelRef<InventoryItemCollection>? _inventory;
    [JsonProperty] string _popupInformationDefinitionId = "";

    public UpdatePopupStateCommand() { }

    public UpdatePopupStateCommand(InventoryItemCollection inventory, string popupInformationDefinitionId)
    {
        popupInformationDefinitionId.ThrowIfNullOrEmpty(nameof(popupInformationDefinitionId));
        _inventory = inventory.ToRef();
        _popupInformationDefinitionId = popupInformationDefinitionId;
    }

    public override void Execute(ModelCommandContext context)
    {
        // Looked up before the blackboard is touched, so an id without a definition throws and
        // leaves no toggle behind.
        var popup = context.GetGameData().GetPopupInformationDefinitionWithId(_popupInformationDefinitionId)
            ?? throw new InvalidOperationException(
                "Trying to set the state of a non existing popup definition with Id " + _popupInformationDefinitionId);
        PopupInformationDefinitionHelper.SetPopupState(popup, true, _inventory.GetRequired().AsBlackboard());
    }
}
