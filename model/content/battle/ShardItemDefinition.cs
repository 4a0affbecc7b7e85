namespace Corvel.Model.Ged;

/// <summary>Shards, which are collected until there are enough for a pull from their gacha.</summary>
[ContentType("ShardItemDefinition", "Items", "{ContentType}", true)]
[View("Shard item definitions", [nameof(Id)])]
public sealed class ShardItemDefinition : IGameDataEntry
{
    [Required]
    public string Id { get; init; } = null!;

    /// <summary>The shards that one pull takes.</summary>
    [NumberRange(1, long.MaxValue)]
    public long ShardClaimCost { get; init; }

    public string? GachaId { get; init; }

    public string? ArtAssetId { get; init; }

    public Rarity ItemRarity { get; init; }

    public string? ItemName { get; init; }

    public ItemType ItemType => ItemType.Shard;

    public string GetIconDefinition => $"UI_Inventory[{ArtAssetId}_InventoryIcon]";
}
