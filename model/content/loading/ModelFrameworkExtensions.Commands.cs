/*
 * Lets a command ask its context for content directly: each extension hands the call on to its
 * counterpart for IContentManager, through context.ContentManager. Nothing is decided or kept
 * here, so the lookup by key, the building of a provider on first use and the exceptions for
 * absent content all come from the methods behind. An accessor has to exist for IContentManager
 * before it can have a forwarder here.
 */
namespace Corvel.Model;

/// <summary>The same content as a command reaches it.</summary>
public static partial class ModelFrameworkExtensions
{
    public static GameDataContainer GetGameData(this ModelCommandContext context) => context.ContentManager.GetGameData();

    /// <summary>
    /// Gacha definitions come out of the general game document, so they need no document of their
    /// own.
    /// </summary>
    public static IGachaDefinitionProvider GetGachaProvider(this ModelCommandContext context) => context.ContentManager.GetGachaProvider();

    public static ICharacterProvider GetCharacterProvider(this ModelCommandContext context) => context.ContentManager.GetCharacterProvider();

    public static IEnemyProvider GetEnemyProvider(this ModelCommandContext context) => context.ContentManager.GetEnemyProvider();

    public static IBattleDataProvider GetBattleDataProvider(this ModelCommandContext context) => context.ContentManager.GetBattleDataProvider();

    public static IConfigProvider GetConfigProvider(this ModelCommandContext context) => context.ContentManager.GetConfigProvider();

    public static CharacterDialogProvider GetCharacterDialogProvider(this ModelCommandContext context) =>
        context.ContentManager.GetCharacterDialogProvider();

    public static IAdventureDefinitionProvider GetAdventureData(this ModelCommandContext context) => context.ContentManager.GetAdventureData();

    public static IPortalProvider GetPortalProvider(this ModelCommandContext context) => context.ContentManager.GetPortalProvider();

    public static IStoryProvider GetStoryProvider(this ModelCommandContext context) => context.ContentManager.GetStoryProvider();

    public static FeatureUnlockProvider GetFeatureUnlockProvider(this ModelCommandContext context) => context.ContentManager.GetFeatureUnlockProvider();

    public static DeeplinkProvider GetDeeplinkProvider(this ModelCommandContext context) => context.ContentManager.GetDeeplinkProvider();

    public static IEventDataProvider GetEventData(this ModelCommandContext context) => context.ContentManager.GetEventData();

    public static ShopDataContainer GetShopData(this ModelCommandContext context) => context.ContentManager.GetShopData();

    public static TutorialDataContainer GetTutorialData(this ModelCommandContext context) => context.ContentManager.GetTutorialData();

    /// <summary>
    /// The method behind has another name, GetBrenmoorHeroesProvider; the content is that at
    /// JsonBrenmoorHeroesData.
    /// </summary>
    public static IBrenmoorHeroesProvider GetBrenmoorHeroesData(this ModelCommandContext context) =>
        context.ContentManager.GetBrenmoorHeroesProvider();

    public static string? GetItemIconPath(this ModelCommandContext context, string itemId, ItemType itemType) =>
        context.ContentManager.GetItemIconPath(itemId, itemType);

    /// <summary>
    /// A null item is allowed and yields the icon for missing ones instead of an exception.
    /// </summary>
    public static string? GetItemIconPath(this ModelCommandContext context, InventoryItem? item) =>
        context.ContentManager.GetItemIconPath(item);

    public static string? GetItemIconPathWithAmountDefinition(this ModelCommandContext context, ItemAmountDefinition? item) =>
        context.ContentManager.GetItemIconPathWithAmountDefinition(item);

    /// <summary>
    /// False is the answer for a character, with a null path; an id that no kind of item has throws
    /// instead.
    /// </summary>
    public static bool TryGetFlyingEffectPath(this ModelCommandContext context, string itemId, out string? effectPath, out bool isSprite) =>
        context.ContentManager.TryGetFlyingEffectPath(itemId, out effectPath, out isSprite);

    /// <summary>
    /// Throws InvalidOperationException when no kind of item has the id, so ask ItemIdExists on the
    /// content manager first if that may happen.
    /// </summary>
    public static ItemType GetItemTypeWithDefinitionId(this ModelCommandContext context, string id) =>
        context.ContentManager.GetItemTypeWithDefinitionId(id);
}
