namespace Corvel.Model.Ged;

/// <summary>What equipment of one rarity gives and costs at one level.</summary>
[ContentType("EquipmentLevelDefinition", "Items", "{ContentType}", true)]
[View("Equipment levels", [nameof(Id)])]
public sealed class EquipmentLevelDefinition : IGameDataEntry
{
    public string Id { get; init; } = null!;

    public Rarity Rarity { get; init; }

    [NumberRange(0, 100)]
    public int Level { get; init; }

    public FixedPoint AttackMultiplier { get; init; }

    public FixedPoint HealthMultiplier { get; init; }

    /// <summary>What the level costs, as an item text with negative amounts.</summary>
    public string? RawCost { get; init; }

    /// <summary>The points that a piece gives when it is used up to improve another.</summary>
    [NumberRange(0, int.MaxValue)]
    public int EquipmentPointValue { get; init; }

    /// <summary>The points that a piece needs for its next level.</summary>
    [NumberRange(0, int.MaxValue)]
    public int EquipmentPointCost { get; init; }
}
