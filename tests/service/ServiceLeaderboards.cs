/*
 * Keeps the scores of named leaderboards in dictionaries that belong to the GameService, so
 * instances made for different players work on the same lists. The changing methods all go through
 * Set, which hands the old score to a small rule and stores its result. Reading by rank sorts anew
 * each time, and Get and GetPosition push their answer to the player, so these two need one.
 */
namespace Corvel.Service;

/// <summary>Ranked lists of scores, which all players share. Of equal scores the earlier entry stands first.</summary>
sealed class ServiceLeaderboards(GameService service, ServicePlayer? player) : ILeaderboardService
{
    public void Get(string leaderboardId, int count) => player!.Push(PlatformCommand.GetLeaderboard, page =>
    {
        page.Write(leaderboardId).Write(count).Write(0);
        foreach (var (id, score) in Ranked(leaderboardId).Take(count))
            page.Write(id).Write(score);
    });

    public void UpdateOrAdd(string leaderboardId, string entryId, int change) => Set(leaderboardId, entryId, (old, isNew) => isNew ? change : old + change);

    public void Replace(string leaderboardId, string entryId, int value) => Set(leaderboardId, entryId, (_, _) => value);

    /// <summary>
    /// A new entry takes the value as it is, because its old score reads as 0: a first score of -5
    /// would otherwise become 0.
    /// </summary>
    public void ReplaceWhenGreater(string leaderboardId, string entryId, int value) => Set(leaderboardId, entryId, (old, isNew) => isNew ? value : Math.Max(old, value));

    /// <summary>
    /// Here too a new entry skips the comparison: a first score of 70 would lose to the 0 that
    /// stands for no score.
    /// </summary>
    public void ReplaceWhenLess(string leaderboardId, string entryId, int value) => Set(leaderboardId, entryId, (old, isNew) => isNew ? value : Math.Min(old, value));

    public void GetPosition(long requestId, string leaderboardId, string entryId) => player!.Push(PlatformCommand.Callback, answer =>
    {
        // Places count from 0, and -1 means that the entry is not on the list; then only the
        // status tells so and no place is written.
        var place = Ranked(leaderboardId).FindIndex(entry => entry.Key == entryId);
        answer.Write((byte)PlatformCallback.Leaderboard).Write(requestId)
            .Write((byte)(place < 0 ? LeaderboardResponseStatus.NotFound : LeaderboardResponseStatus.OK))
            .Write((byte)LeaderboardValueType.Position).Write(leaderboardId).Write(entryId);
        if (place >= 0) answer.Write(place);
    });

    public void Get(Guid leaderboardId, int count) => Get(leaderboardId.ToString(), count);

    public void UpdateOrAdd(Guid leaderboardId, string entryId, int change) => UpdateOrAdd(leaderboardId.ToString(), entryId, change);

    public Task<LeaderboardEntry?> GetEntryAsync(string leaderboardId, string entryId) => Task.FromResult(
        ScoresOf(leaderboardId).TryGetValue(entryId, out var score) ? new LeaderboardEntry { Id = entryId, Score = score } : null);

    public Task<LeaderboardEntry?> GetEntryAsync(Guid leaderboardId, string entryId) => GetEntryAsync(leaderboardId.ToString(), entryId);

    void Set(string leaderboardId, string entryId, Func<int, bool, int> change)
    {
        var scores = ScoresOf(leaderboardId);
        var isNew = !scores.TryGetValue(entryId, out var old);
        scores[entryId] = change(old, isNew);
    }

    /// <summary>
    /// The sort is stable, so equal scores keep the dictionary's order. An update leaves an entry
    /// where it was: if A enters with 30, B with 50, and A then rises to 50, A stands first.
    /// </summary>
    List<KeyValuePair<string, int>> Ranked(string leaderboardId) => [.. ScoresOf(leaderboardId).OrderByDescending(entry => entry.Value)];

    /// <summary>
    /// Asking for an unknown list creates it, so reading one also leaves an empty list behind.
    /// </summary>
    Dictionary<string, int> ScoresOf(string leaderboardId) =>
        service.Leaderboards.TryGetValue(leaderboardId, out var scores) ? scores : service.Leaderboards[leaderboardId] = [];
}
