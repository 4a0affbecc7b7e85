/*
 * Reads leaderboards from the top, around the player or onward from a cursor, and gives the
 * player's own entry and the board's details. A page carries a cursor and a flag for each of its
 * ends, which match the cursor and direction that GetMoreLeaderboardEntries takes. The no-op
 * implementation answers at once and successfully, with empty pages and zeros.
 */
namespace Lumora.Games.Progression.Leaderboards;

using Lumora.Games.Player.Profiles;

/// <summary>Ranked scores of all players of the platform, in pages.</summary>
public interface ILeaderboardsApi
{
    Task<LumoraResult<LeaderboardEntryPage>> GetTopLeaderboardEntries(string leaderboardName, int maxEntries, LeaderboardOption option);

    Task<LumoraResult<LeaderboardEntryPage>> GetMoreLeaderboardEntries(
        string leaderboardName, int maxEntries, string cursor, FetchDirection direction, LeaderboardOption option);

    Task<LumoraResult<LeaderboardEntryPage>> GetPlayerCentricLeaderboardEntries(string leaderboardName, int maxEntries, LeaderboardOption option);

    Task<LumoraResult<LeaderboardEntry>> GetPlayerLeaderboardEntry(string leaderboardName, LeaderboardOption option);

    Task<LumoraResult<LeaderboardInfo>> GetLeaderboardInfo(string leaderboardName, LeaderboardOption option);
}

public sealed record LeaderboardEntry(int Position, int Rank, long Score, Profile Profile);

/// <summary>
/// The two flags tell whether entries lie beyond either end, so a caller can stop paging without
/// asking for an empty page.
/// </summary>
public sealed record LeaderboardEntryPage(
    string StartCursor, string EndCursor, bool HasMoreBeforeStart, bool HasMoreAfterEnd, List<LeaderboardEntry> LeaderboardEntries);

/// <summary>
/// A struct, so it can't be null; a default one has a count of 0 and a null Name.
/// </summary>
public readonly record struct LeaderboardInfo(int Count, string Name);

public enum FetchDirection
{
    Before = 0,
    After = 1,
}

/// <summary>Which period of a leaderboard that begins anew from time to time.</summary>
public enum LeaderboardOption
{
    Current = 0,
    Previous = 1,
}

public sealed class NoOpLeaderboardsApi : ILeaderboardsApi
{
    /// <summary>
    /// Builds a new page on each access, so a caller that changes the mutable list doesn't alter
    /// what the next one gets.
    /// </summary>
    static Task<LumoraResult<LeaderboardEntryPage>> EmptyPage => Task.FromResult(new LumoraResult<LeaderboardEntryPage>(new LeaderboardEntryPage("", "", false, false, [])));

    public Task<LumoraResult<LeaderboardEntryPage>> GetTopLeaderboardEntries(string leaderboardName, int maxEntries, LeaderboardOption option) => EmptyPage;

    public Task<LumoraResult<LeaderboardEntryPage>> GetMoreLeaderboardEntries(
        string leaderboardName, int maxEntries, string cursor, FetchDirection direction, LeaderboardOption option) => EmptyPage;

    public Task<LumoraResult<LeaderboardEntryPage>> GetPlayerCentricLeaderboardEntries(string leaderboardName, int maxEntries, LeaderboardOption option) => EmptyPage;

    /// <summary>
    /// A success, not an error: position, rank and score are 0, and the profile has "0" as id and
    /// handle.
    /// </summary>
    public Task<LumoraResult<LeaderboardEntry>> GetPlayerLeaderboardEntry(string leaderboardName, LeaderboardOption option) =>
        Task.FromResult(new LumoraResult<LeaderboardEntry>(new LeaderboardEntry(0, 0, 0, new("0", "0"))));

    public Task<LumoraResult<LeaderboardInfo>> GetLeaderboardInfo(string leaderboardName, LeaderboardOption option) =>
        Task.FromResult(new LumoraResult<LeaderboardInfo>(new LeaderboardInfo(0, leaderboardName)));
}
