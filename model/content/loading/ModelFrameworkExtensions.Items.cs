/*
 * Works out from an item's id what kind of item it is, and from the kind where its icon or effect
 * is found. FindItemType holds the search that GetItemTypeWithDefinitionId and ItemIdExists share;
 * the first throws on a miss, the second answers false. The icon methods end in one switch over
 * ItemType, and TryGetFlyingEffectPath joins the search with that switch. Definitions are read
 * from the game data and the character provider on each call.
 */
namespace Corvel.Model;

/// <summary>Questions about items whose answers stand in several documents.</summary>
public static partial class ModelFrameworkExtensions
{
    const string MissingIconPath = "UI_Common[Icon_Missing]";

    /// <summary>An id that several kinds of item share belongs to the first of them.</summary>
    public static ItemType GetItemTypeWithDefinitionId(this IContentManager contentManager, string id) =>
        FindItemType(contentManager, id) ?? throw new InvalidOperationException("No ItemType found for Id " + id);

    /// <summary>
    /// Runs the full search but never throws for an unknown id, though absent game data or
    /// character data still does.
    /// </summary>
    public static bool ItemIdExists(this IContentManager contentManager, string itemId) => FindItemType(contentManager, itemId) is not null;

    /// <summary>The sprite of an item. An id without a record is an error.</summary>
    public static string? GetItemIconPath(this IContentManager contentManager, string itemId, ItemType itemType) => itemType switch
    {
        ItemType.Currency => contentManager.GetGameData().GetCurrencyIconPath(itemId),
        ItemType.Character => contentManager.GetCharacterProvider().GetPortraitIconPath(itemId),
        ItemType.Equipment => contentManager.GetGameData().GetEquipmentIconPath(itemId),
        ItemType.ResourceGenerator => contentManager.GetGameData().GetGeneratorIconPath(itemId),
        ItemType.Shard => contentManager.GetGameData().GetShardIconPath(itemId),
        ItemType.LootDrop => contentManager.GetGameData().GetLootDropIconPath(itemId),
        _ => MissingIconPath,
    };

    /// <summary>
    /// A null item, such as an empty slot, gets the missing icon before any document is touched.
    /// </summary>
    public static string? GetItemIconPath(this IContentManager contentManager, InventoryItem? item) =>
        item is null ? MissingIconPath : contentManager.GetItemIconPath(item.DefinitionId, item.ItemType);

    public static string? GetItemIconPathWithAmountDefinition(this IContentManager contentManager, ItemAmountDefinition? item) =>
        item is null ? MissingIconPath : contentManager.GetItemIconPath(item.DefinitionId, item.ItemType);

    /// <summary>What flies to the player's purse when an item is won: a sprite or an animated effect. Heroes do not fly.</summary>
    public static bool TryGetFlyingEffectPath(this IContentManager contentManager, string itemId, out string? effectPath, out bool isSprite)
    {
        effectPath = null;
        isSprite = false;
        // Throws for an unknown id, so both out values are seen only for items that exist.
        switch (contentManager.GetItemTypeWithDefinitionId(itemId))
        {
            case ItemType.Currency:
                effectPath = contentManager.GetGameData().GetCurrencyDefinitionWithId(itemId).GetFlyingEffectPath(out isSprite);
                return true;
            case ItemType.Character:
                return false;
            // Takes the kinds left over, so it must stay below the named cases. Those that the
            // search can return here all have their own arm in GetItemIconPath.
            case var itemType:
                effectPath = contentManager.GetItemIconPath(itemId, itemType);
                isSprite = true;
                return true;
        }
    }

    /// <summary>Everything that can come out of a loot drop.</summary>
    public static List<IGameDataEntry> GetGameDataPool(this IContentManager contentManager)
    {
        var gameData = contentManager.GetGameData();
        // The list is new on each call and may be changed by the caller, but the records in it are
        // shared with the providers. Loot drops themselves are left out.
        return
        [
            .. gameData.CurrencyDefinitions,
            .. gameData.EquipmentItemDefinitions,
            .. gameData.ResourceGeneratorItemDefinitions,
            .. contentManager.GetCharacterProvider().Definitions,
            .. gameData.ShardItemDefinitions,
        ];
    }

    /// <summary>
    /// The order of the checks is the rule for shared ids: one that is both a shard and equipment
    /// counts as a Shard. Null, and not a default ItemType, marks a miss.
    /// </summary>
    static ItemType? FindItemType(IContentManager contentManager, string id)
    {
        var gameData = contentManager.GetGameData();
        if (gameData.CurrencyDefinitions.Any(definition => definition.Id == id)) return ItemType.Currency;
        if (contentManager.GetCharacterProvider().ContainsDefinition(id)) return ItemType.Character;
        if (gameData.ShardItemDefinitions.Any(definition => definition.Id == id)) return ItemType.Shard;
        if (gameData.GetGeneratorItemDefinitionById(id) is not null) return ItemType.ResourceGenerator;
        if (gameData.GetEquipmentItemDefinitionWithId(id) is not null) return ItemType.Equipment;
        if (gameData.GetLootDropDefinitionWithId(id) is not null) return ItemType.LootDrop;
        return null;
    }
}
