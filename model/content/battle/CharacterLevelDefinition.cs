namespace Corvel.Model.Ged;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>What a step to a level costs a hero and what it gains.</summary>
[ContentType("Levels", "Characters", "{ContentType}", true)]
[View("Character levels", [nameof(Level)])]
public sealed class CharacterLevelDefinition : IGameDataEntry
{
    readonly Lazy<IReadOnlyList<ItemAmountDefinition>> _cost;

    public CharacterLevelDefinition() =>
        _cost = new(() => InventoryParser.ParseToItemDefinitions(RawCost, allowProperties: false));

    public CharacterLevelDefinition(
        string id, string rawCost, FixedPoint attackMultiplier, FixedPoint healthMultiplier, bool isKeyLevel) : this()
    {
        Id = id;
        RawCost = rawCost;
        AttackMultiplier = attackMultiplier;
        HealthMultiplier = healthMultiplier;
        IsKeyLevel = isKeyLevel;
    }

    public CharacterLevelDefinition(
        int level, string cost, FixedPoint attackMultiplier, FixedPoint healthMultiplier, bool isKeyLevel)
        : this(level.ToString(CultureInfo.InvariantCulture), cost, attackMultiplier, healthMultiplier, isKeyLevel)
    {
    }

    /// <summary>The level as text.</summary>
    public string Id { get; init; } = null!;

    [JsonIgnore]
    [NumberRange(0, 100)]
    public int Level => int.Parse(Id, CultureInfo.InvariantCulture);

    /// <summary>What the step from the level below costs, as an item text with negative amounts.</summary>
    public string RawCost { get; init; } = null!;

    [JsonIgnore]
    public IReadOnlyList<ItemAmountDefinition> Cost => _cost.Value;

    public FixedPoint AttackMultiplier { get; init; }

    public FixedPoint HealthMultiplier { get; init; }

    /// <summary>A level that the game announces before the hero takes it.</summary>
    public bool IsKeyLevel { get; init; }
}
