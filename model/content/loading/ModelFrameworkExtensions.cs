namespace Corvel.Model;

using Corvel.Model.Ged;
using Orlend.Sdk.ModelFramework;

/// <summary>The one way from a content manager to typed content.</summary>
public static class ModelFrameworkExtensions
{
    public static GameDataContainer GetGameData(this IContentManager contentManager) =>
        GetContentInternal<GameDataContainer>(contentManager, "JsonGameData");

    public static ICharacterProvider GetCharacterProvider(this IContentManager contentManager) =>
        GetContentInternal<ICharacterProvider>(contentManager, "JsonCharacterData");

    public static IAdventureDefinitionProvider GetAdventureData(this IContentManager contentManager) =>
        GetContentInternal<IAdventureDefinitionProvider>(contentManager, "JsonAdventureData");

    /// <summary>An id that several kinds of item share belongs to the first of them.</summary>
    public static ItemType GetItemTypeWithDefinitionId(this IContentManager contentManager, string id)
    {
        var gameData = contentManager.GetGameData();
        if (gameData.CurrencyDefinitions.Any(definition => definition.Id == id))
            return ItemType.Currency;
        if (contentManager.GetCharacterProvider().ContainsDefinition(id))
            return ItemType.Character;
        if (gameData.ShardItemDefinitions.Any(definition => definition.Id == id))
            return ItemType.Shard;
        if (gameData.GetGeneratorItemDefinitionById(id) is not null)
            return ItemType.ResourceGenerator;
        if (gameData.GetEquipmentItemDefinitionWithId(id) is not null)
            return ItemType.Equipment;
        if (gameData.GetLootDropDefinitionWithId(id) is not null)
            return ItemType.LootDrop;
        throw new InvalidOperationException("No ItemType found for Id " + id);
    }

    /// <summary>Everything that can come out of a loot drop.</summary>
    public static List<IGameDataEntry> GetGameDataPool(this IContentManager contentManager)
    {
        var gameData = contentManager.GetGameData();
        return
        [
            .. gameData.CurrencyDefinitions,
            .. gameData.EquipmentItemDefinitions,
            .. gameData.ResourceGeneratorItemDefinitions,
            .. contentManager.GetCharacterProvider().Definitions,
            .. gameData.ShardItemDefinitions,
        ];
    }

    static T GetContentInternal<T>(IContentManager contentManager, string path) where T : class =>
        contentManager.GetContent<T>(path) ?? throw new InvalidOperationException($"There is no content at {path}.");
}
