namespace Corvel.Model;

/// <summary>Remembers on the player's blackboard which gifts were claimed.</summary>
public static class GiftHelper
{
    public static bool GetGiftState(GiftDefinition gift, IBlackboard<InventoryItem, ItemType, string> blackboard) =>
        blackboard.GetToggle(GiftDefinition.GiftBlackboardCategory, gift.GiftBlackboardItemId);

    public static void SetGiftState(GiftDefinition gift, bool state, IBlackboard<InventoryItem, ItemType, string> blackboard) =>
        blackboard.SetToggle(GiftDefinition.GiftBlackboardCategory, gift.GiftBlackboardItemId, state);

    /// <summary>The gifts that the player can see now and has not claimed, in the order of the content.</summary>
    public static IEnumerable<GiftDefinition> GetAvailableGiftDefinitions(
        IGiftDefinitionProvider giftData, IAvailabilityResolverModel resolverModel, IBlackboard<InventoryItem, ItemType, string> blackboard, long time) =>
        resolverModel.GetAvailableDefinitions(giftData.GetGiftDefinitions(), time).Where(gift => !GetGiftState(gift, blackboard));
}
