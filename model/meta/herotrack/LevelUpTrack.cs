namespace Corvel.Model.BrenmoorHero;

/// <summary>How the player's heroes gain levels.</summary>
public enum LevelUpTrack
{
    /// <summary>Each on its own.</summary>
    Default = 0,

    /// <summary>The whole roster together.</summary>
    BrenmoorHero = 1,
}
