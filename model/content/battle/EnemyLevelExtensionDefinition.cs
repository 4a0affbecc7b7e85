namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>How enemies grow through a range of levels that lies above the level table.</summary>
[ContentType("Level extensions", "Enemies", "{ContentType}", true)]
[method: JsonConstructor]
public sealed class EnemyLevelExtensionDefinition(
    string id,
    int minLevel,
    int maxLevel,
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

    /// <summary>The factor of each further level of the range.</summary>
    public FixedPoint AttackMultiplierDiff { get; init; } = attackMultiplierDiff;

    public FixedPoint HealthMultiplierDiff { get; init; } = healthMultiplierDiff;

    /// <summary>The factor with which the range begins.</summary>
    public FixedPoint AttackMultiplierBase { get; init; } = attackMultiplierBase;

    public FixedPoint HealthMultiplierBase { get; init; } = healthMultiplierBase;
}
