namespace Corvel.UI.BrenmoorHero;

/// <summary>The track on which the whole roster gains levels together, as screens see it.</summary>
public interface IBrenmoorHeroManager
{
    int MinLevel { get; }

    bool IsOnBrenmoorHeroLevelUpTrack { get; }

    /// <summary>The level of every hero on the track; the lowest is 1.</summary>
    int GetCurrentBrenmoorHeroLevel();
}
