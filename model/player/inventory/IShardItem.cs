namespace Corvel.Model;

/// <summary>Shards that can be claimed against a gacha.</summary>
public interface IShardItem
{
    long ShardClaimCost { get; }

    string? GachaId { get; }

    Rarity Rarity { get; }
}
