/*
 * Changes and reads scores by leaderboard and entry id; the void reads return nothing to the
 * caller, while GetEntryAsync gives a task whose entry may be null.
 */
namespace Brox.Sdk;

/// <summary>Ranked lists of scores.</summary>
public interface ILeaderboardService
{
    void Get(string leaderboardId, int count);

    /// <summary>
    /// Takes a change to the score, where the Replace methods take the score itself.
    /// </summary>
    void UpdateOrAdd(string leaderboardId, string entryId, int change);

    void Replace(string leaderboardId, string entryId, int value);

    void ReplaceWhenGreater(string leaderboardId, string entryId, int value);

    void ReplaceWhenLess(string leaderboardId, string entryId, int value);

    void GetPosition(long requestId, string leaderboardId, string entryId);

    void Get(Guid leaderboardId, int count);

    void UpdateOrAdd(Guid leaderboardId, string entryId, int change);

    Task<LeaderboardEntry?> GetEntryAsync(string leaderboardId, string entryId);

    Task<LeaderboardEntry?> GetEntryAsync(Guid leaderboardId, string entryId);
}
