namespace Brox.Sdk.Communication;

/// <summary>How the leaderboard service answers.</summary>
public enum LeaderboardResponseStatus : byte
{
    Unknown = 0,
    OK = 1,
    Timeout = 2,
    TooManyRequests = 3,
    Error = 4,
    Disabled = 5,
    NotFound = 6,
}
