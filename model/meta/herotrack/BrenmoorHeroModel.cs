namespace Corvel.Model.BrenmoorHero;

using Orlend.Sdk.ModelFramework;

/// <summary>The track on which the whole roster gains levels together.</summary>
public sealed class BrenmoorHeroModel : Model, IBrenmoorHeroModel
{
    public LevelUpTrack LevelUpTrack { get; set; }

    /// <summary>Unix milliseconds; 0 until the player enters the track.</summary>
    public long FirstEntryTime { get; set; }

    /// <summary>The level of the best hero.</summary>
    public int CurrentRosterLevel { get; set; }

    public int MinLevel { get; set; }

    public int MaxLevel { get; set; }

    public bool IsOnBrenmoorHeroTrack => LevelUpTrack == LevelUpTrack.BrenmoorHero;
}
