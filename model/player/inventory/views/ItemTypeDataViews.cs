namespace Corvel.Model;

public sealed class EquipmentDataView : InventoryItemDataView<InventoryItem>
{
    protected override bool Where(InventoryItem item) => item.ItemType == ItemType.Equipment;
}

public sealed class CharactersDataView : InventoryItemDataView<InventoryItem>
{
    protected override bool Where(InventoryItem item) => item.ItemType == ItemType.Character;
}

public sealed class CurrenciesDataView : InventoryItemDataView<InventoryItem>
{
    protected override bool Where(InventoryItem item) => item.ItemType == ItemType.Currency;
}

public sealed class ShardAmountDataView : InventoryItemDataView<InventoryItem>
{
    protected override bool Where(InventoryItem item) => item.ItemType == ItemType.Shard;
}
