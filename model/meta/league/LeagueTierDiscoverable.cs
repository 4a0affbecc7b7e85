/*
 * Pairs a tier's shared model id with its tier id and bucket count; LeagueTierSharedModel saves a
 * fresh record whenever it opens a bucket under a context, so the count follows the splits.
 */
namespace Corvel.Model.League;

/// <summary>The record by which a tier of a league is found.</summary>
public sealed class LeagueTierDiscoverable : IDiscoverable
{
    public LeagueTierDiscoverable()
    {
    }

    public LeagueTierDiscoverable(Guid sharedModelId, string tierId, int bucketCount)
    {
        sharedModelId.ThrowIfEmpty(nameof(sharedModelId));
        tierId.ThrowIfNull(nameof(tierId));
        (SharedModelId, TierId, BucketCount) = (sharedModelId, tierId, bucketCount);
    }

    public Guid SharedModelId { get; set; }

    public string TierId { get; set; } = "";

    public int BucketCount { get; set; }
}
