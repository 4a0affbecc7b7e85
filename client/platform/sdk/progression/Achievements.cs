/*
 * Unlocks and lists achievements and opens their panel, with a no-op implementation that answers
 * at once and stores nothing.
 */
namespace Lumora.Games.Progression.Achievements;

/// <summary>Medals that the platform shows to others.</summary>
public interface IAchievementsApi
{
    Task<LumoraResult<Achievement>> UnlockAchievement(string achievementName);

    Task<LumoraResult<List<Achievement>>> GetAchievements();

    void ShowAchievementsPanel();
}

public sealed record Achievement(string Name, bool IsLocked);

public sealed class NoOpAchievementsApi : IAchievementsApi
{
    /// <summary>
    /// Echoes the name as unlocked but doesn't remember it, so GetAchievements still returns an
    /// empty list afterwards.
    /// </summary>
    public Task<LumoraResult<Achievement>> UnlockAchievement(string achievementName) =>
        Task.FromResult(new LumoraResult<Achievement>(new Achievement(achievementName, IsLocked: false)));

    public Task<LumoraResult<List<Achievement>>> GetAchievements() => Task.FromResult(new LumoraResult<List<Achievement>>([]));

    public void ShowAchievementsPanel()
    {
    }
}
