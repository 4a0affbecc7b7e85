namespace Corvel.Model.Ged;

/// <summary>
/// An item that opens into another one. Four filters say which words the content may answer to and how likely each
/// is: <c>Cool 70, Awesome 25, Mega 5</c>. An empty filter does not ask.
/// </summary>
[ContentType("LootDrop", "Balancing", "{ContentType}", true)]
public sealed class LootDropDefinition : IGameDataEntry, IEquatable<LootDropDefinition>
{
    [Required]
    public string Id { get; init; } = null!;

    public string? ItemType { get; init; }

    public string? Tier { get; init; }

    public string? Rarity { get; init; }

    public string? Faction { get; init; }

    [AddressableAsset]
    public string? ArtAssetId { get; init; }

    /// <summary>The rule that makes up for bad luck, if any.</summary>
    public string? PityId { get; init; }

    public string? GetValueFor(LootDropCategoryType categoryType) => categoryType switch
    {
        LootDropCategoryType.ItemType => ItemType,
        LootDropCategoryType.Tier => Tier,
        LootDropCategoryType.Rarity => Rarity,
        LootDropCategoryType.Faction => Faction,
        _ => throw new InvalidOperationException("No enum found " + categoryType),
    };

    public bool Equals(LootDropDefinition? other) => other is not null && Id == other.Id;

    public override bool Equals(object? obj) => Equals(obj as LootDropDefinition);

    public override int GetHashCode() => Id.GetFnv1aHashCode();
}
