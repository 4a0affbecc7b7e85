namespace Corvel.Model;

/// <summary>What all characters wear. Changing clothes is no change of the inventory: refresh the view afterwards.</summary>
public sealed class EquippedItemsDataView : InventoryItemDataView<InventoryItem>
{
    protected override bool Where(InventoryItem item) => item.ItemType == ItemType.Character;

    protected override IEnumerable<InventoryItem> Map(IEnumerable<InventoryItem> list) =>
        list.SelectMany(character => character.EquippedItems);
}
