namespace Corvel.Model.Ged;

/// <summary>
/// Makes one result of a loot drop likelier the longer the player has gone without it, along an S-shaped curve.
/// </summary>
[ContentType("LootDropPity", "Balancing", "{ContentType}", true)]
public sealed class LootDropPityDefinition : IGameDataEntry, IEquatable<LootDropPityDefinition>
{
    [Required]
    public string Id { get; init; } = null!;

    /// <summary>One of the words of the loot drop's filters.</summary>
    public string DesiredElement { get; init; } = null!;

    /// <summary>What is added as long as the curve lies below this.</summary>
    public FixedPoint SigmaBaseRate { get; init; }

    /// <summary>How steeply the curve rises.</summary>
    public FixedPoint KFactor { get; init; }

    /// <summary>The number of misses at which the chance reaches one half.</summary>
    public FixedPoint SigmaOffset { get; init; }

    /// <summary>The misses with which a new player begins.</summary>
    public FixedPoint InitialMissedPullCount { get; init; }

    public bool Equals(LootDropPityDefinition? other) => other is not null && Id == other.Id;

    public override bool Equals(object? obj) => Equals(obj as LootDropPityDefinition);

    public override int GetHashCode() => Id.GetFnv1aHashCode();
}
