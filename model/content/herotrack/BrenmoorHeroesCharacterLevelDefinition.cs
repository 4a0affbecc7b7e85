namespace Corvel.Model.Ged;

/// <summary>What the levels of a range cost on the hero track and how strong they make heroes.</summary>
[ContentType("BrenmoorHeroesCharacterLevelDefinition", "BrenmoorHeroes", "{ContentType}", true)]
public sealed class BrenmoorHeroesCharacterLevelDefinition(
    string id,
    int minLevel,
    int maxLevel,
    int coinsDiff,
    int xpDiff,
    int dustDiff,
    string baseCost,
    FixedPoint attackMultiplierDiff,
    FixedPoint healthMultiplierDiff,
    FixedPoint attackMultiplierBase,
    FixedPoint healthMultiplierBase) : IGameDataEntry, ILevelRange
{
    public string Id { get; init; } = id;

    [NumberRange(1, int.MaxValue)]
    public int MinLevel { get; init; } = minLevel;

    [NumberRange(1, int.MaxValue)]
    public int MaxLevel { get; init; } = maxLevel;

    /// <summary>The coins that each further level adds to the cost, negative like every cost.</summary>
    [NumberRange(int.MinValue, int.MaxValue)]
    public int CoinsDiff { get; init; } = coinsDiff;

    [NumberRange(int.MinValue, int.MaxValue)]
    public int XpDiff { get; init; } = xpDiff;

    [NumberRange(int.MinValue, int.MaxValue)]
    public int DustDiff { get; init; } = dustDiff;

    /// <summary>What every level of the range costs, as an item text with negative amounts.</summary>
    public string BaseCost { get; init; } = baseCost;

    /// <summary>The factor of each further level of the range.</summary>
    public FixedPoint AttackMultiplierDiff { get; init; } = attackMultiplierDiff;

    public FixedPoint HealthMultiplierDiff { get; init; } = healthMultiplierDiff;

    /// <summary>The factor with which the range begins.</summary>
    public FixedPoint AttackMultiplierBase { get; init; } = attackMultiplierBase;

    public FixedPoint HealthMultiplierBase { get; init; } = healthMultiplierBase;
}
