/*
 * Turns a level into costs, stats or difficulty by finding its range in the data container and
 * extrapolating from the first level of that range. Every calculation starts with RangeOf, then
 * takes the distance from MinLevel as its number of steps: costs and difficulty grow by addition,
 * health and attack by multiplication. Nothing is cached, so each call searches and calculates
 * anew from the container given to the constructor.
 */
namespace Corvel.Model;

/// <summary>
/// Works out the levels of the hero track from ranges. Each level must lie in exactly one range of a list; a range gives
/// the values of its first level and what every further one adds.
/// </summary>
[ContentTypeProvider(
    "BrenmoorHeroesData", "JsonBrenmoorHeroesData", "JsonBrenmoorHeroesData", typeof(BrenmoorHeroesDataContainer), false)]
public sealed class BrenmoorHeroProvider : IBrenmoorHeroesProvider, IContentProvider
{
    const string CoinsId = "Coins";
    const string XpId = "Xp";
    const string DustId = "Dust";

    readonly IBrenmoorHeroesDataContainer _dataContainer;

    public BrenmoorHeroProvider(IBrenmoorHeroesDataContainer dataContainer)
    {
        dataContainer.ThrowIfNull(nameof(dataContainer));
        _dataContainer = dataContainer;
    }

    public CharacterLevelDefinition CreateLevelDefinition(int level)
    {
        var range = RangeOf(level, _dataContainer.CharacterLevelDefinitions);
        var costs = SumCosts(range, level);
        // The cost becomes an item text such as "Currency{Coins(-1100),Xp(-20),Dust(0)}". The two
        // multipliers are the growth per level, not the total reached at this level;
        // GetTotalHealth and GetTotalAttack work out the totals.
        return new CharacterLevelDefinition(
            level,
            $"Currency{{{CoinsId}({costs[CoinsId]}),{XpId}({costs[XpId]}),{DustId}({costs[DustId]})}}",
            range.AttackMultiplierDiff,
            range.HealthMultiplierDiff,
            isKeyLevel: false);
    }

    /// <summary>
    /// The range is looked up and the costs are summed at the call, so a level without a range
    /// throws at once; only the making of the items waits for enumeration. Costs are stored as
    /// negative amounts, and absoluteAmounts turns -1100 into 1100 for callers that want a price.
    /// </summary>
    public IEnumerable<ItemAmountDefinition> GetCumulativeLevelUpCosts(int level, bool absoluteAmounts) =>
        from cost in SumCosts(RangeOf(level, _dataContainer.CharacterLevelDefinitions), level)
        select new ItemAmountDefinition(
            cost.Key, ItemType.Currency, absoluteAmounts ? System.Math.Abs(cost.Value) : cost.Value, Rarity.None,
            ItemAmountDefinition.UnspecifiedLevel);

    public FixedPoint GetTotalHealth(FixedPoint baseHealth, int level, Rarity rarity, FixedPoint rarityMultiplier)
    {
        var range = RangeOf(level, _dataContainer.CharacterLevelDefinitions);
        // At MinLevel the exponent is 0, so only the base factor of the range applies. With base
        // health 100, a range from level 11, base factor 2 and growth 1.1, level 13 gives 100 * 2
        // * 1.1^2 = 242 before rarity. The numeric value of the rarity is the exponent of its
        // multiplier, so renumbering that enum changes stats.
        return baseHealth * range.HealthMultiplierBase * range.HealthMultiplierDiff.Pow(level - range.MinLevel)
            * rarityMultiplier.Pow((int)rarity);
    }

    public FixedPoint GetTotalAttack(FixedPoint baseDamage, int level, Rarity rarity, FixedPoint rarityMultiplier)
    {
        var range = RangeOf(level, _dataContainer.CharacterLevelDefinitions);
        return baseDamage * range.AttackMultiplierBase * range.AttackMultiplierDiff.Pow(level - range.MinLevel)
            * rarityMultiplier.Pow((int)rarity);
    }

    public PortalDynamicDifficultyDefinition CreatePortalDynamicDifficultyDefinition(int rosterLevel)
    {
        var range = RangeOf(rosterLevel, _dataContainer.PortalDynamicDifficultyDefinitions);
        var steps = rosterLevel - range.MinLevel;
        // The fractional growth is multiplied by the steps before it becomes an int, so that small
        // fractions add up over levels: 0.5 over 4 steps adds 2 to the base offset. Rarity offset
        // and reward stay the same throughout the range.
        return new PortalDynamicDifficultyDefinition(
            rosterLevel,
            (int)(range.GlobalEnemyLevelOffsetDiff * steps) + range.GlobalEnemyLevelOffsetBase,
            range.GlobalEnemyRarityOffset,
            range.CharacterLevelBase + steps * range.CharacterLevelDiff,
            range.BaseReward);
    }

    public AdventureDynamicDifficultyDefinition CreateAdventureDynamicDifficultyDefinition(int rosterLevel)
    {
        var range = RangeOf(rosterLevel, _dataContainer.AdventureDynamicDifficultyDefinitions);
        var steps = rosterLevel - range.MinLevel;
        return new AdventureDynamicDifficultyDefinition(
            (int)(range.GlobalEnemyLevelOffsetDiff * steps) + range.GlobalEnemyLevelOffsetBase,
            range.GlobalEnemyRarityOffsetBase,
            range.CharacterLevelBase + steps * range.CharacterLevelDiff);
    }

    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new OrderedDictionary<string, object?>
    {
        [nameof(_dataContainer.CharacterLevelDefinitions)] = _dataContainer.CharacterLevelDefinitions,
        [nameof(_dataContainer.PortalDynamicDifficultyDefinitions)] = _dataContainer.PortalDynamicDifficultyDefinitions,
        [nameof(_dataContainer.AdventureDynamicDifficultyDefinitions)] = _dataContainer.AdventureDynamicDifficultyDefinitions,
    };

    static OrderedDictionary<string, long> SumCosts(BrenmoorHeroesCharacterLevelDefinition range, int level)
    {
        long steps = level - range.MinLevel;
        // The three currencies are entered even when they cost 0, because CreateLevelDefinition
        // reads them by key. As steps is a long, the products are too and do not overflow an int.
        var costs = new OrderedDictionary<string, long>
        {
            [CoinsId] = range.CoinsDiff * steps,
            [XpId] = range.XpDiff * steps,
            [DustId] = range.DustDiff * steps,
        };
        // Amounts of the same currency are added up, and a further currency starts from 0. With
        // CoinsDiff -50, a range from level 11 and a base cost of -1000 coins, level 13 costs -100
        // - 1000 = -1100.
        foreach (var cost in InventoryParser.ParseToItemDefinitions(range.BaseCost, allowProperties: false))
            costs[cost.DefinitionId] = costs.GetValueOrDefault(cost.DefinitionId) + cost.ItemAmount;
        return costs;
    }

    /// <summary>
    /// Both bounds are inclusive. The search goes on after a hit to detect overlaps: with ranges 1
    /// to 10 and 10 to 20, level 10 throws instead of depending on their order.
    /// </summary>
    static T RangeOf<T>(int level, IReadOnlyList<T> ranges) where T : class, ILevelRange
    {
        T? found = null;
        foreach (var range in ranges)
        {
            if (level < range.MinLevel || level > range.MaxLevel) continue;
            if (found is not null)
                throw new InvalidOperationException($"Level {level} lies in more than one {typeof(T).Name}.");
            found = range;
        }
        return found ?? throw new InvalidOperationException($"Level {level} lies in no {typeof(T).Name}.");
    }
}
