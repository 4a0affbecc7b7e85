namespace Brox.Sdk.Communication;

/// <summary>What a leaderboard answer holds.</summary>
public enum LeaderboardValueType : byte
{
    Unknown = 0,
    Position = 1,
}
