/*
 * Shortcuts that pass a question from the command pipeline to its content manager and hand back
 * the answer unchanged. Nothing is kept here: each call reads ContentManager anew, so it speaks to
 * whichever manager the pipeline holds at that moment. The first group fetches whole providers and
 * data containers, the second answers questions about single items.
 */
namespace Corvel.Extensions;

/// <summary>The game's content for whoever holds the pipeline. It is there as soon as the player is.</summary>
public static class CommandPipelineExtensions
{
    /// <summary>
    /// The exclamation mark only quiets the compiler and checks nothing when the game runs. Here
    /// and in the methods below, the caller must see to it that the player is there first.
    /// </summary>
    public static GameDataContainer GetGameData(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetGameData();

    public static FeatureUnlockProvider GetFeatureUnlockProvider(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetFeatureUnlockProvider();

    public static IConfigProvider GetConfigProvider(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetConfigProvider();

    public static CharacterDialogProvider GetCharacterDialogProvider(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetCharacterDialogProvider();

    public static IStoryProvider GetStoryProvider(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetStoryProvider();

    public static IBattleDataProvider GetBattleDataProvider(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetBattleDataProvider();

    public static IEnemyProvider GetEnemyProvider(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetEnemyProvider();

    public static ICharacterProvider GetCharacterProvider(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetCharacterProvider();

    public static IPortalProvider GetPortalProvider(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetPortalProvider();

    /// <summary>
    /// The content manager calls this GetAdventureData; the other shortcuts bear the same name on
    /// both sides.
    /// </summary>
    public static IAdventureDefinitionProvider GetAdventureProvider(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetAdventureData();

    public static IEnragedClubBossProvider GetEnragedClubBossProvider(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetEnragedClubBossProvider();

    public static DeeplinkProvider GetDeeplinkProvider(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetDeeplinkProvider();

    public static IEventDataProvider GetEventData(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetEventData();

    public static ShopDataContainer GetShopData(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetShopData();

    public static TutorialDataContainer GetTutorialData(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetTutorialData();

    /// <summary>
    /// Read-only for the caller, and handed on without a copy being made here.
    /// </summary>
    public static IReadOnlyDictionary<string, string> GetDownloadableImages(this ICommandPipeline pipeline) => pipeline.ContentManager!.GetDownloadableImages();

    // --- Items ---

    public static string? GetItemIconPathWithAmountDefinition(this ICommandPipeline pipeline, ItemAmountDefinition? item) =>
        pipeline.ContentManager!.GetItemIconPathWithAmountDefinition(item);

    /// <summary>
    /// A missing item may be passed and goes on as null; the path that comes back may be null too,
    /// so test it before loading an icon.
    /// </summary>
    public static string? GetItemIconPath(this ICommandPipeline pipeline, InventoryItem? item) => pipeline.ContentManager!.GetItemIconPath(item);

    /// <summary>
    /// For callers who know the id and type but hold no inventory item. When only the id is known,
    /// GetItemTypeWithDefinitionId supplies the type.
    /// </summary>
    public static string? GetItemIconPath(this ICommandPipeline pipeline, string itemId, ItemType itemType) =>
        pipeline.ContentManager!.GetItemIconPath(itemId, itemType);

    /// <summary>
    /// Look at the result before using the path, which may be null. Both out values come straight
    /// from the content manager.
    /// </summary>
    public static bool TryGetFlyingEffectPath(this ICommandPipeline pipeline, string itemId, out string? effectPath, out bool isSprite) =>
        pipeline.ContentManager!.TryGetFlyingEffectPath(itemId, out effectPath, out isSprite);

    public static ItemType GetItemTypeWithDefinitionId(this ICommandPipeline pipeline, string id) => pipeline.ContentManager!.GetItemTypeWithDefinitionId(id);
}
