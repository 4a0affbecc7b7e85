namespace Corvel.Model;

using Corvel.Model.Ged;
using Orlend.Sdk.ModelFramework;

/// <summary>The one way from a content manager, or from a command's context, to typed content.</summary>
public static partial class ModelFrameworkExtensions
{
    public static GameDataContainer GetGameData(this IContentManager contentManager) =>
        Find<GameDataContainer>(contentManager, "JsonGameData") ?? Get<GameDataContainer>(contentManager, nameof(GameDataContainer));

    /// <summary>The game's general document as something else that it provides.</summary>
    public static T GetGameData<T>(this IContentManager contentManager) where T : class => Get<T>(contentManager, "JsonGameData");

    public static IGachaDefinitionProvider GetGachaProvider(this IContentManager contentManager) =>
        contentManager.GetGameData<IGachaDefinitionProvider>();

    public static ICharacterProvider GetCharacterProvider(this IContentManager contentManager) =>
        Get<ICharacterProvider>(contentManager, "JsonCharacterData");

    public static IEnemyProvider GetEnemyProvider(this IContentManager contentManager) =>
        Get<IEnemyProvider>(contentManager, "JsonEnemyData");

    public static IBattleDataProvider GetBattleDataProvider(this IContentManager contentManager) =>
        Get<IBattleDataProvider>(contentManager, "JsonBattleData");

    public static IConfigProvider GetConfigProvider(this IContentManager contentManager) =>
        Get<IConfigProvider>(contentManager, "JsonConfigData");

    public static CharacterDialogProvider GetCharacterDialogProvider(this IContentManager contentManager) =>
        Get<CharacterDialogProvider>(contentManager, "JsonCharacterDialogData");

    static T Get<T>(IContentManager contentManager, string path) where T : class =>
        Find<T>(contentManager, path) ?? throw new InvalidOperationException($"There is no content at {path}.");

    /// <summary>The first reader of a document has its provider built, which may fail.</summary>
    static T? Find<T>(IContentManager contentManager, string path) where T : class
    {
        var content = contentManager.GetContent<object>(path);
        return (T?)(content is LazyContentLoader loader ? loader.Value : content);
    }
}
