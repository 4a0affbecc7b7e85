namespace Corvel.Model.Inventory.SupportCommands;

/// <summary>What customer support can take away.</summary>
public static class RemovableItemTypes
{
    /// <summary>In the order in which support sees them.</summary>
    public static readonly ItemType[] OrderInSupportView = [ItemType.Currency, ItemType.Shard, ItemType.ResourceGenerator, ItemType.Character, ItemType.Equipment];

    public static bool IsRemovable(ItemType itemType) => OrderInSupportView.Contains(itemType);
}
