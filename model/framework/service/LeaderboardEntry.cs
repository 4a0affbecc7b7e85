namespace Brox.Sdk;

/// <summary>One score on a leaderboard.</summary>
public sealed class LeaderboardEntry
{
    public string Id { get; set; } = "";

    public int Score { get; set; }
}
