/*
 * Works out what a battle or chest pays and writes it as an inventory string. Build looks up a
 * base reward by hero level and a multiplier by stage and battle type, scales the first by the
 * second, and adds the fixed rewards unchanged. GetPortalRewardString sets up a builder and runs
 * it once; GetPortalRewardCollection takes the level from the player and turns the string into
 * items. The three setters may be called in any order, but before Build.
 */
namespace Corvel.Model;

/// <summary>
/// Battles and chests of a portal run pay by the level of the player's heroes, and more the harder they are. Some things
/// are the same for everybody.
/// </summary>
public sealed class PortalRewardBuilder : IRewardBuilder
{
    readonly IPortalProvider _portalProvider;
    readonly IPortalDynamicDifficultyProvider _difficultyProvider;
    int _averageHeroLevel;
    int _stageNumber;
    PortalBattleType _battleType;

    public PortalRewardBuilder(IPortalProvider portalProvider, IPortalDynamicDifficultyProvider difficultyProvider)
    {
        portalProvider.ThrowIfNull(nameof(portalProvider));
        difficultyProvider.ThrowIfNull(nameof(difficultyProvider));
        _portalProvider = portalProvider;
        _difficultyProvider = difficultyProvider;
    }

    public static string GetPortalRewardString(
        IPortalProvider portalProvider,
        IPortalDynamicDifficultyProvider difficultyProvider,
        int stageNumber,
        PortalBattleType battleType,
        int averageHeroLevel)
    {
        var builder = new PortalRewardBuilder(portalProvider, difficultyProvider);
        builder.SetAverageHeroLevel(averageHeroLevel);
        builder.SetPortalBattleType(battleType);
        builder.SetPortalStageNumber(stageNumber);
        return builder.Build();
    }

    /// <param name="modelManager">Previews need none.</param>
    public static InventoryItemCollection GetPortalRewardCollection(
        IContentManager contentManager,
        int stageNumber,
        PortalBattleType battleType,
        LootDropOpener? opener,
        PlayerModel player,
        IModelManager? modelManager)
    {
        var reward = GetPortalRewardString(
            contentManager.GetPortalProvider(),
            player.GetPortalDynamicDifficultyProvider(contentManager),
            stageNumber,
            battleType,
            (int)player.GetAverageHeroLevel(contentManager.GetConfigProvider()));
        // Both ways read the same string, so a preview and the payment rest on the same
        // definitions while the average hero level stays the same.
        return modelManager is null
            ? InventoryParser.CreateLocalOnlyInventoryFromString(reward, contentManager, opener)
            : InventoryParser.CreateInventoryFromString(reward, contentManager, modelManager, opener);
    }

    public void SetAverageHeroLevel(int averageHeroLevel) => _averageHeroLevel = averageHeroLevel;

    public void SetPortalStageNumber(int stageNumber) => _stageNumber = stageNumber;

    public void SetPortalBattleType(PortalBattleType battleType) => _battleType = battleType;

    /// <summary>
    /// Changes no field, so a builder can be given new values and used again. A value that was not
    /// set counts as zero.
    /// </summary>
    public string Build()
    {
        var basis = _difficultyProvider.GetDynamicDifficultyDefinition(_averageHeroLevel).RewardBase;
        var reward = _portalProvider.GetDynamicRewardDefinition(_stageNumber, _battleType);
        // With a base amount of 100 and a multiplier of 1.5 the item pays 150, while a fixed
        // reward of 5 stays 5 at any multiplier.
        return InventoryParser.CreateStringFromItemAmountDefinitions(
            [.. Parse(basis).Select(item => Scale(item, reward.RewardMultiplier)), .. Parse(reward.NonScalableRewards)],
            includeProperties: false);
    }

    /// <summary>
    /// Null or empty text gives no items, so a definition may leave out either list.
    /// </summary>
    static IEnumerable<ItemAmountDefinition> Parse(string? items) =>
        string.IsNullOrEmpty(items) ? [] : InventoryParser.ParseToItemDefinitions(items, allowProperties: false);

    /// <summary>
    /// Makes a new definition with only the id, type and amount; a rarity or level in the base
    /// reward is not carried over.
    /// </summary>
    static ItemAmountDefinition Scale(ItemAmountDefinition item, FixedPoint factor) =>
        new(item.DefinitionId, item.ItemType, (long)(item.ItemAmount * factor), Rarity.None, ItemAmountDefinition.UnspecifiedLevel);
}
