namespace Corvel.UI;

/// <summary>
/// What opens by itself, in the order in which it opens when several things want the same quiet moment. Whoever adds something gives
/// it its place here.
/// </summary>
public enum QuietOrder
{
    /// <summary>What the player has won and not been handed yet.</summary>
    Rewards,

    /// <summary>The lines that close a chapter, or a film.</summary>
    Story,
    Lesson,

    /// <summary>What has become worth knowing.</summary>
    Notice,
    Offer,

    /// <summary>How the player likes the game.</summary>
    Question,
}
