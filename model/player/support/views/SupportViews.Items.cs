namespace Corvel.Model.PlayerSupport;

using Corvel.Model.Inventory.SupportCommands;

public static partial class SupportViews
{
    static void ListCharacters(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder) =>
        ListUniqueItems(Validate(contentManager, primaryModel, builder).MainInventory, ItemType.Character, builder);

    static void ListEquipment(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder) =>
        ListUniqueItems(Validate(contentManager, primaryModel, builder).MainInventory, ItemType.Equipment, builder);

    static void ListUniqueItems(PlayerInventory? inventory, ItemType type, ISupportViewBuilder builder)
    {
        foreach (var item in inventory?.ItemsOfType(type).OrderBy(item => item.DefinitionId, StringComparer.Ordinal) ?? Enumerable.Empty<InventoryItem>())
            builder.AddRow().AddValue(item.DefinitionId).AddValue(item.Level).AddValue(item.Rarity.ToString());
    }

    static void ListCurrencies(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder)
    {
        if (Validate(contentManager, primaryModel, builder).MainInventory is not { } inventory) return;
        foreach (var item in inventory.ItemsOfType(ItemType.Currency).Concat(inventory.ItemsOfType(ItemType.Shard)))
            builder.AddRow().AddValue(item.DefinitionId).AddValue(inventory.GetAmount(item)).AddValue(inventory.GetAmountPaid(item));
    }

    /// <summary>The first column finds the items again when support takes them away.</summary>
    static void ListRemovableInventoryItems(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder)
    {
        if (Validate(contentManager, primaryModel, builder).MainInventory is not { } inventory) return;
        foreach (var (item, amount) in InventorySearchUtility.GetRemovableItemTypesAndAmounts(inventory, RemovableItemTypes.OrderInSupportView))
            builder.AddRow().AddValue(item).AddValue(amount);
    }
}
