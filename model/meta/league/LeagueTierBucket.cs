namespace Corvel.Model.League;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>The place that somebody has in a league, as whoever takes part sees it.</summary>
public interface ILeagueTierBucket
{
    string TierId { get; }

    string SeasonId { get; }

    int Index { get; }

    void Settle();

    void UpdateLeaderboard(string entryId, int score, ILeaderboardService leaderboardService);

    string GetLeaderboardId(int bucketOffset);
}

/// <summary>
/// A bucket of a tier. Who came shortly before it may be split is not settled yet, and is listed both there and in the
/// bucket that the split would open.
/// </summary>
public sealed class LeagueTierBucket : ILeagueTierBucket
{
    public LeagueTierBucket()
    {
    }

    public LeagueTierBucket(string tierId, string seasonId, int index, bool settled) =>
        (TierId, SeasonId, Index, Settled) = (tierId, seasonId, index, settled);

    [JsonProperty]
    public string TierId { get; private set; } = "";

    [JsonProperty]
    public string SeasonId { get; private set; } = "";

    [JsonProperty]
    public int Index { get; private set; }

    [JsonProperty]
    public bool Settled { get; private set; }

    /// <summary>The split has come: from now on this is the new bucket.</summary>
    public void Settle()
    {
        if (Settled) return;
        Settled = true;
        Index++;
    }

    public void UpdateLeaderboard(string entryId, int score, ILeaderboardService leaderboardService)
    {
        leaderboardService.Replace(GetLeaderboardId(0), entryId, score);
        if (!Settled) leaderboardService.Replace(GetLeaderboardId(1), entryId, score);
    }

    public string GetLeaderboardId(int bucketOffset)
    {
        bucketOffset.ThrowIfNegative(nameof(bucketOffset));
        return string.Create(CultureInfo.InvariantCulture, $"{TierId}-{SeasonId}-{Index + bucketOffset}");
    }

    public override string ToString() => $"Season:{SeasonId} Tier:{TierId} Index:{Index} Settled?{Settled}";
}
