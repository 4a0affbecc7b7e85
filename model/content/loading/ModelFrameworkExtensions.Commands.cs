namespace Corvel.Model;

using Corvel.Model.Ged;
using Orlend.Sdk.ModelFramework;

/// <summary>The same content as a command reaches it.</summary>
public static partial class ModelFrameworkExtensions
{
    public static GameDataContainer GetGameData(this ModelCommandContext context) => context.ContentManager.GetGameData();

    public static IGachaDefinitionProvider GetGachaProvider(this ModelCommandContext context) => context.ContentManager.GetGachaProvider();

    public static ICharacterProvider GetCharacterProvider(this ModelCommandContext context) => context.ContentManager.GetCharacterProvider();

    public static IEnemyProvider GetEnemyProvider(this ModelCommandContext context) => context.ContentManager.GetEnemyProvider();

    public static IBattleDataProvider GetBattleDataProvider(this ModelCommandContext context) => context.ContentManager.GetBattleDataProvider();

    public static IConfigProvider GetConfigProvider(this ModelCommandContext context) => context.ContentManager.GetConfigProvider();

    public static CharacterDialogProvider GetCharacterDialogProvider(this ModelCommandContext context) =>
        context.ContentManager.GetCharacterDialogProvider();

    public static string? GetItemIconPath(this ModelCommandContext context, string itemId, ItemType itemType) =>
        context.ContentManager.GetItemIconPath(itemId, itemType);

    public static string? GetItemIconPath(this ModelCommandContext context, InventoryItem? item) =>
        context.ContentManager.GetItemIconPath(item);

    public static string? GetItemIconPathWithAmountDefinition(this ModelCommandContext context, ItemAmountDefinition? item) =>
        context.ContentManager.GetItemIconPathWithAmountDefinition(item);

    public static bool TryGetFlyingEffectPath(this ModelCommandContext context, string itemId, out string? effectPath, out bool isSprite) =>
        context.ContentManager.TryGetFlyingEffectPath(itemId, out effectPath, out isSprite);

    public static ItemType GetItemTypeWithDefinitionId(this ModelCommandContext context, string id) =>
        context.ContentManager.GetItemTypeWithDefinitionId(id);
}
