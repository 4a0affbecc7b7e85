/*
 * Turns a fixed key such as JsonEnemyData into content of a known type. The accessors name the key
 * and the type and go through Get, which throws when nothing is there, or through Find, which
 * returns null. Find also opens a LazyContentLoader, so the first accessor to touch a document
 * pays for building and validating its provider and may see that fail. News is the content that
 * may be absent: it then reads as an empty list. Key and type must agree, since the compiler
 * cannot check the cast between them.
 */
namespace Corvel.Model;

/// <summary>The one way from a content manager, or from a command's context, to typed content.</summary>
public static partial class ModelFrameworkExtensions
{
    /// <summary>
    /// Looks under JsonGameData first and under the type's own name only if nothing is there.
    /// Content of a wrong type at the first key throws at once and does not lead to the second.
    /// </summary>
    public static GameDataContainer GetGameData(this IContentManager contentManager) =>
        Find<GameDataContainer>(contentManager, "JsonGameData") ?? Get<GameDataContainer>(contentManager, nameof(GameDataContainer));

    /// <summary>The game's general document as something else that it provides.</summary>
    public static T GetGameData<T>(this IContentManager contentManager) where T : class => Get<T>(contentManager, "JsonGameData");

    /// <summary>
    /// Goes by JsonGameData alone, without the second key that GetGameData tries, and needs a
    /// provider there that implements this interface.
    /// </summary>
    public static IGachaDefinitionProvider GetGachaProvider(this IContentManager contentManager) =>
        contentManager.GetGameData<IGachaDefinitionProvider>();

    public static ICharacterProvider GetCharacterProvider(this IContentManager contentManager) =>
        Get<ICharacterProvider>(contentManager, "JsonCharacterData");

    /// <summary>The same document for those who ask how heroes grow, without the hero track.</summary>
    public static ICharacterUpgradeProvider GetCharacterUpgradeProvider(this IContentManager contentManager) =>
        Get<ICharacterUpgradeProvider>(contentManager, "JsonCharacterData");

    public static IEnemyProvider GetEnemyProvider(this IContentManager contentManager) =>
        Get<IEnemyProvider>(contentManager, "JsonEnemyData");

    public static IBattleDataProvider GetBattleDataProvider(this IContentManager contentManager) =>
        Get<IBattleDataProvider>(contentManager, "JsonBattleData");

    public static IConfigProvider GetConfigProvider(this IContentManager contentManager) =>
        Get<IConfigProvider>(contentManager, "JsonConfigData");

    public static CharacterDialogProvider GetCharacterDialogProvider(this IContentManager contentManager) =>
        Get<CharacterDialogProvider>(contentManager, "JsonCharacterDialogData");

    public static IAdventureDefinitionProvider GetAdventureData(this IContentManager contentManager) =>
        Get<IAdventureDefinitionProvider>(contentManager, "JsonAdventureData");

    public static IPortalProvider GetPortalProvider(this IContentManager contentManager) =>
        Get<IPortalProvider>(contentManager, "JsonPortalData");

    public static IStoryProvider GetStoryProvider(this IContentManager contentManager) =>
        Get<IStoryProvider>(contentManager, "JsonStoryData");

    public static FeatureUnlockProvider GetFeatureUnlockProvider(this IContentManager contentManager) =>
        Get<FeatureUnlockProvider>(contentManager, "JsonFeatureUnlockData");

    public static DeeplinkProvider GetDeeplinkProvider(this IContentManager contentManager) =>
        Get<DeeplinkProvider>(contentManager, "JsonDeeplinkData");

    public static IEventDataProvider GetEventData(this IContentManager contentManager) =>
        Get<IEventDataProvider>(contentManager, "JsonEventData");

    public static IEnragedClubBossProvider GetEnragedClubBossProvider(this IContentManager contentManager) =>
        Get<IEnragedClubBossProvider>(contentManager, "JsonEnragedClubBossData");

    public static IBrenmoorHeroesProvider GetBrenmoorHeroesProvider(this IContentManager contentManager) =>
        Get<IBrenmoorHeroesProvider>(contentManager, "JsonBrenmoorHeroesData");

    public static ShopDataContainer GetShopData(this IContentManager contentManager) =>
        Get<ShopDataContainer>(contentManager, "JsonShopData");

    /// <summary>
    /// Reads the shop document, as GetShopData does, so the one object at that key must be both a
    /// ShopDataContainer and this provider.
    /// </summary>
    public static IBattlepassDefinitionProvider GetBattlePassDefinitionProvider(this IContentManager contentManager) =>
        Get<IBattlepassDefinitionProvider>(contentManager, "JsonShopData");

    public static TutorialDataContainer GetTutorialData(this IContentManager contentManager) =>
        Get<TutorialDataContainer>(contentManager, "JsonTutorialData");

    /// <summary>The news in that language, as far as they are loaded.</summary>
    public static IReadOnlyList<NewsDefinition> GetNews(this IContentManager contentManager, CorvelLanguageCode language) =>
        Find<NewsDefinition[]>(contentManager, "NewsItem/" + language.StringValue()) ?? [];

    /// <summary>The images that the game fetches when it shows them, by key.</summary>
    public static IReadOnlyDictionary<string, string> GetDownloadableImages(this IContentManager contentManager) =>
        Get<IReadOnlyDictionary<string, string>>(contentManager, "DownloadableImage");

    /// <summary>A server's announcement as one line for logs.</summary>
    public static string ToFullString(this ServerStatus? status) => $"[{status?.Type}-[{status?.Severity}]-{status?.Message}]";

    /// <summary>
    /// For content that the game cannot do without: the exception names the key, which tells a
    /// document that never arrived from one that failed to build.
    /// </summary>
    static T Get<T>(IContentManager contentManager, string path) where T : class =>
        Find<T>(contentManager, path) ?? throw new InvalidOperationException($"There is no content at {path}.");

    /// <summary>The first reader of a document has its provider built, which may fail.</summary>
    static T? Find<T>(IContentManager contentManager, string path) where T : class
    {
        // Asked for as object because the same key may hold either a loader or the finished
        // content.
        var content = contentManager.GetContent<object>(path);
        // Null passes through the cast and means that nothing is there, while content of another
        // type throws InvalidCastException. Loader.Value builds the provider once; after that each
        // reader gets the same instance, or the same exception if building failed.
        return (T?)(content is LazyContentLoader loader ? loader.Value : content);
    }
}
