namespace Corvel.Model.Club;

/// <summary>Whether the boss of a club can be fought.</summary>
public enum BossTimerState
{
    Active = 0,

    /// <summary>It rests until the day begins anew; fights that are under way still count.</summary>
    Cooldown = 1,

    /// <summary>Its day is over, and the next one has not been called yet.</summary>
    Expired = 2,
}
