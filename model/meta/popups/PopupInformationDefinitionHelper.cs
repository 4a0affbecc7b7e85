namespace Corvel.Model;

/// <summary>Remembers on the player's blackboard which information was seen.</summary>
public static class PopupInformationDefinitionHelper
{
    public static bool GetPopupState(PopupInformationDefinition popup, IBlackboard<InventoryItem, ItemType, string> blackboard) =>
        blackboard.GetToggle(PopupInformationDefinition.InformationPopupBlackboardCategory, popup.Id);

    public static void SetPopupState(PopupInformationDefinition popup, bool state, IBlackboard<InventoryItem, ItemType, string> blackboard) =>
        blackboard.SetToggle(PopupInformationDefinition.InformationPopupBlackboardCategory, popup.Id, state);

    /// <summary>Whatever was not seen yet; whoever shows it asks its rule first.</summary>
    public static IEnumerable<PopupInformationDefinition> GetAvailablePopupsDefinitions(
        IPopupInformationDefinitionProvider popupData, IBlackboard<InventoryItem, ItemType, string> blackboard) =>
        popupData.GetPopupInformationDefinitions().Where(popup => !GetPopupState(popup, blackboard));
}
