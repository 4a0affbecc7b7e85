/*
 * Builds items and whole inventories from definitions that are parsed out of text. For most
 * inventories the text passes through ParseToItemDefinitions and OpenLootDropsIfAsked, and
 * CreateInventoryFromDefinitions then makes one item per definition and adds it with its amount.
 * The entry points differ in whether they pass a model manager and whether the text may carry
 * properties such as level and rarity. Validation builds a temporary local inventory in the same
 * way, without loot drops, and asks the target inventory about its transaction.
 */
namespace Corvel.Model;

/// <summary>Turns item texts into items. Without a model manager they are local: good for previews, never for keeping.</summary>
public static partial class InventoryParser
{
    public static InventoryItem ParseItemFromString(
        string typeString, string itemString, IContentManager contentManager, IModelManager modelManager)
    {
        // CreateItem accepts null and would quietly make a local item, so the manager is checked
        // before anything is parsed.
        modelManager.ThrowIfNull(nameof(modelManager));
        return CreateItem(ParseItemFromString(typeString, itemString, allowProperties: false), contentManager, modelManager);
    }

    /// <summary>Makes the bare item: its amount, rarity and level are not applied.</summary>
    public static InventoryItem CreateItem(
        ItemAmountDefinition itemAmount, IContentManager contentManager, IModelManager? modelManager)
    {
        var item = InventoryItemCollection.CreateInventoryItem(modelManager);
        item.InitWithParams(itemAmount.DefinitionId, itemAmount.ItemType, contentManager);
        return item;
    }

    public static InventoryItemCollection CreateInventoryFromString(
        string value, IContentManager contentManager, IModelManager modelManager, LootDropOpener? lootDropOpener) =>
        CreateManagedInventory(ParseToItemDefinitions(value, allowProperties: false), contentManager, modelManager, lootDropOpener);

    /// <summary>
    /// Here the caller decides whether level and rarity are allowed, while the variant with one
    /// string passes false.
    /// </summary>
    public static InventoryItemCollection CreateInventoryFromTwoStrings(
        string value1,
        string value2,
        IContentManager contentManager,
        IModelManager modelManager,
        LootDropOpener? lootDropOpener,
        bool allowLevelAndRarity) =>
        CreateManagedInventory(
            ParseToItemDefinitions(value1, value2, allowLevelAndRarity), contentManager, modelManager, lootDropOpener);

    /// <summary>
    /// Passing null as the manager makes everything local, so two equal characters in the text end
    /// up as one entry. The opener may be null too, as in TryPay.
    /// </summary>
    public static InventoryItemCollection CreateLocalOnlyInventoryFromString(
        string value, IContentManager contentManager, LootDropOpener? lootDropOpener) =>
        CreateInventoryFromDefinitions(
            CreateLocalOnlyItemAmountListFromString(value, contentManager, lootDropOpener), contentManager, null);

    public static InventoryItemCollection CreateLocalOnlyInventoryFromTwoStrings(
        string value1, string value2, IContentManager contentManager, LootDropOpener? lootDropOpener) =>
        CreateInventoryFromDefinitions(
            OpenLootDropsIfAsked(ParseToItemDefinitions(value1, value2, true), contentManager, lootDropOpener),
            contentManager,
            null);

    /// <summary>
    /// Stops before any item is made, so amount, rarity and level can still be read from the
    /// definitions.
    /// </summary>
    public static List<ItemAmountDefinition> CreateLocalOnlyItemAmountListFromString(
        string value, IContentManager contentManager, LootDropOpener? lootDropOpener) =>
        OpenLootDropsIfAsked(ParseToItemDefinitions(value, allowProperties: true), contentManager, lootDropOpener);

    /// <summary>
    /// Gives one item per definition without merging, and the amounts are lost: a definition of 50
    /// coins becomes a single item. Use the definition list where amounts matter.
    /// </summary>
    public static List<InventoryItem> CreateLocalOnlyListFromString(
        string value, IContentManager contentManager, LootDropOpener? lootDropOpener) =>
    [
        .. CreateLocalOnlyItemAmountListFromString(value, contentManager, lootDropOpener)
            .Select(definition => CreateItem(definition, contentManager, null)),
    ];

    public static InventoryItemCollection CreateInventoryFromDefinitions(
        IEnumerable<ItemAmountDefinition> value, IContentManager contentManager, IModelManager? modelManager)
    {
        // The collection comes from the same manager as its items, or is local as they are.
        var inventory = modelManager?.Create<InventoryItemCollection>() ?? new InventoryItemCollection();
        foreach (var definition in value)
        {
            var item = InventoryItemCollection.CreateInventoryItem(modelManager);
            // Characters and equipment are initialised from the whole definition, because rarity
            // and level belong to the item. The other kinds need only id and type.
            switch (definition.ItemType)
            {
                case ItemType.Character:
                    item.InitCharacterWithItemAmountDefinition(
                        definition, contentManager.GetCharacterUpgradeProvider());
                    break;
                case ItemType.Equipment:
                    item.InitEquipmentItemWithItemAmount(definition, contentManager.GetGameData());
                    break;
                default:
                    item.InitWithParams(definition.DefinitionId, definition.ItemType, contentManager);
                    break;
            }
            // Add has to follow the initialisation, since the entry key is made of the type and id
            // set there. Negative amounts are passed on as they are, which is how a price becomes
            // a cost in TryPay.
            inventory.Add(item, definition.ItemAmount);
        }
        return inventory;
    }

    /// <summary>
    /// Passes no properties and opens no loot drops, so the amounts are judged as they are written.
    /// </summary>
    public static bool ParseAndValidateTransactionFromString(
        string value, IContentManager contentManager, IInventory inventory) =>
        ValidateTransactionFromItemAmounts(
            ParseToItemDefinitions(value, allowProperties: false), contentManager, inventory);

    /// <summary>Whether the inventory could take these amounts, or pay them where they are negative.</summary>
    public static bool ValidateTransactionFromItemAmounts(
        IEnumerable<ItemAmountDefinition> value, IContentManager contentManager, IInventory inventory) =>
        inventory.ValidateTransaction(CreateInventoryFromDefinitions(value, contentManager, null).CreateTransaction());

    static InventoryItemCollection CreateManagedInventory(
        List<ItemAmountDefinition> definitions,
        IContentManager contentManager,
        IModelManager modelManager,
        LootDropOpener? lootDropOpener)
    {
        // CreateInventoryFromDefinitions reads a null manager as a wish for local items, so the
        // managed entry points have to refuse it here.
        if (modelManager is null) throw new ArgumentNullException(nameof(modelManager), "Model manager cannot be null");
        // Loot drops are handled as definitions, before the manager creates any model for them.
        return CreateInventoryFromDefinitions(
            OpenLootDropsIfAsked(definitions, contentManager, lootDropOpener), contentManager, modelManager);
    }
}
