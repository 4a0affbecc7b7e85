namespace Corvel.Model;

/// <summary>
/// Replaces loot drops by what is in them. Every opening starts from a copy of the opener's generator, so that a preview
/// shows what the claim will give.
/// </summary>
public static partial class InventoryParser
{
    public static List<ItemAmountDefinition> OpenLootDrops(
        List<ItemAmountDefinition> definitions, IContentManager contentManager, LootDropOpener lootDropOpener)
    {
        foreach (var lootDrop in definitions.Where(definition => definition.ItemType == ItemType.LootDrop).ToList())
        {
            definitions.Remove(lootDrop);
            definitions.AddRange(PullLootDrop(lootDrop.DefinitionId, lootDrop.ItemAmount, contentManager, lootDropOpener)
                .Select(id => new ItemAmountDefinition(
                    id, contentManager.GetItemTypeWithDefinitionId(id), 1, Rarity.None, ItemAmountDefinition.UnspecifiedLevel)));
        }
        return definitions;
    }

    public static List<InventoryItem> OpenLootDrop(
        InventoryItem inventoryItem,
        IContentManager contentManager,
        LootDropOpener lootDropOpener,
        IModelManager? modelManager)
    {
        if (inventoryItem.ItemType != ItemType.LootDrop)
            throw new InvalidOperationException(
                $"Tried to open loot drop with item type {inventoryItem.ItemType} expected ItemType.LootDrop. " +
                $"Definition id: {inventoryItem.DefinitionId}");

        var items = new List<InventoryItem>();
        foreach (var id in PullLootDrop(inventoryItem.DefinitionId, inventoryItem.Amount, contentManager, lootDropOpener))
        {
            var item = InventoryItemCollection.CreateInventoryItem(modelManager);
            item.InitWithParams(id, contentManager);
            item.SetAmount(1);
            items.Add(item);
        }
        return items;
    }

    public static List<InventoryItem> OpenLootDrops(
        List<InventoryItem> items,
        IContentManager contentManager,
        LootDropOpener lootDropOpener,
        IModelManager? modelManager)
    {
        foreach (var lootDrop in items.Where(item => item.ItemType == ItemType.LootDrop).ToList())
        {
            items.Remove(lootDrop);
            items.AddRange(OpenLootDrop(lootDrop, contentManager, lootDropOpener, modelManager));
        }
        return items;
    }

    /// <summary>Gives a new local collection with the same items, their paid shares included.</summary>
    public static InventoryItemCollection OpenLootDrops(
        InventoryItemCollection inventory,
        IContentManager contentManager,
        LootDropOpener lootDropOpener,
        IModelManager? modelManager)
    {
        var opened = new InventoryItemCollection();
        foreach (var item in OpenLootDrops([.. inventory.Entries], contentManager, lootDropOpener, modelManager))
        {
            var (amount, amountPaid) = (item.Amount, item.AmountPaid);
            if (amountPaid != 0) opened.AddPaid(item, amountPaid);
            opened.Add(item, amount - amountPaid);
        }
        return opened;
    }

    static List<ItemAmountDefinition> OpenLootDropsIfAsked(
        List<ItemAmountDefinition> definitions, IContentManager contentManager, LootDropOpener? lootDropOpener) =>
        lootDropOpener is null ? definitions : OpenLootDrops(definitions, contentManager, lootDropOpener);

    static List<string> PullLootDrop(
        string lootDropId, long count, IContentManager contentManager, LootDropOpener lootDropOpener)
    {
        var builder = lootDropOpener.CreateLootBuilder(lootDropId, contentManager.GetGameData());
        builder.SortDataEntriesToCategories(contentManager.GetGameDataPool());
        var random = new RandomModel { State = lootDropOpener.Random.State };
        var ids = new List<string>();
        for (var i = 0L; i < count; i++)
            ids.Add(builder.PullGacha(random).Id);
        lootDropOpener.CheckAutoSave();
        return ids;
    }
}
