namespace Corvel.Model.League;

using Newtonsoft.Json;

/// <summary>
/// Spreads those who enter one tier of a league over buckets, each with a leaderboard of its own. A bucket that grows too
/// large gives half of its people to a new one.
/// </summary>
public sealed class LeagueTierSharedModel : SharedModel
{
    /// <summary>How many are in each bucket.</summary>
    [JsonProperty("BucketFill")]
    List<int> _bucketFill = [];

    /// <summary>How many came into the last bucket since it was opened.</summary>
    [JsonProperty("CurrentFill")]
    int _currentFill;

    /// <summary>Nobody can enter the season before the present one.</summary>
    [JsonProperty("PrevSeasonId")]
    string? _prevSeasonId;

    public LeagueTierSharedModel()
    {
    }

    public LeagueTierSharedModel(string tierId)
    {
        tierId.ThrowIfNullOrEmpty(nameof(tierId));
        TierId = tierId;
    }

    [JsonProperty]
    public string TierId { get; private set; } = "";

    /// <summary>None before the first entry.</summary>
    [JsonProperty]
    public string? SeasonId { get; private set; }

    [JsonProperty]
    public long SeasonStartTime { get; private set; }

    [JsonIgnore]
    public int BucketCount => _bucketFill.Count;

    [JsonIgnore]
    public int CurrentIndex => BucketCount - 1;

    public int[] GetBucketFill() => [.. _bucketFill];

    /// <summary>Gives the place of one who enters; none for a season that is over.</summary>
    public LeagueTierBucket? Enter(string seasonId, long seasonStartTime, int bucketSize, int splitSize, SharedCommandContext? context)
    {
        seasonId.ThrowIfNullOrEmpty(nameof(seasonId));
        if (seasonStartTime < SeasonStartTime || seasonId == _prevSeasonId) return null;
        if (seasonId != SeasonId) BeginSeason(seasonId, seasonStartTime, context);

        if (FindEmptiest(bucketSize) is var emptiest and >= 0 && emptiest != CurrentIndex)
        {
            _bucketFill[emptiest]++;
            return PlaceIn(emptiest, settled: true);
        }
        _bucketFill[CurrentIndex]++;
        _currentFill++;
        if (_currentFill < System.Math.Min(bucketSize, 2 * splitSize))
            return PlaceIn(CurrentIndex, settled: _currentFill <= splitSize);
        Split(context);
        return PlaceIn(CurrentIndex, settled: true);
    }

    public void Leave(string seasonId, int bucketIndex)
    {
        seasonId.ThrowIfNullOrEmpty(nameof(seasonId));
        if (seasonId == SeasonId && _bucketFill[bucketIndex] > 0) _bucketFill[bucketIndex]--;
    }

    /// <summary>Lets the tier be found as it is now.</summary>
    public void UpdateDiscoverable(SharedCommandContext? context) =>
        context?.SaveDiscoverable(new LeagueTierDiscoverable(context.SharedModelId, TierId, BucketCount));

    void BeginSeason(string seasonId, long seasonStartTime, SharedCommandContext? context)
    {
        (_prevSeasonId, SeasonId, SeasonStartTime) = (SeasonId, seasonId, seasonStartTime);
        _bucketFill.Clear();
        OpenBucket(fill: 0, context);
    }

    void Split(SharedCommandContext? context)
    {
        var leaving = _bucketFill[CurrentIndex] / 2;
        _bucketFill[CurrentIndex] -= leaving;
        OpenBucket(leaving, context);
    }

    void OpenBucket(int fill, SharedCommandContext? context)
    {
        _bucketFill.Add(fill);
        _currentFill = fill;
        UpdateDiscoverable(context);
    }

    /// <summary>The first of those with the fewest people; below zero when all are full.</summary>
    int FindEmptiest(int bucketSize)
    {
        var emptiest = -1;
        for (var index = 0; index < BucketCount; index++)
        {
            if (_bucketFill[index] < bucketSize && (emptiest < 0 || _bucketFill[index] < _bucketFill[emptiest]))
                emptiest = index;
        }
        return emptiest;
    }

    LeagueTierBucket PlaceIn(int index, bool settled) => new(TierId, SeasonId!, index, settled);
}
