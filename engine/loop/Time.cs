namespace Corvel.Engine;

/// <summary>The clock of the current frame; every value stays the same while the frame runs.</summary>
public static class Time
{
    /// <summary>Game seconds since the start; stands still while <see cref="Scale"/> is 0.</summary>
    public static double Now => Clock.Now;

    /// <summary>Game seconds since the last frame.</summary>
    public static float Delta => Clock.Delta;

    public static double UnscaledNow => Clock.UnscaledNow;
    public static float UnscaledDelta => Clock.UnscaledDelta;

    /// <summary>How fast game time runs: 1 as the player's clock, 0 for a pause.</summary>
    public static float Scale
    {
        get => Clock.Scale;
        set => Clock.Scale = Math.Max(0, value);
    }

    /// <summary>Game seconds from one fixed step to the next.</summary>
    public const float FixedDelta = 0.02f;

    /// <summary>Counts the frames; 1 in the first one.</summary>
    public static int Frame => Clock.Frame;

    /// <summary>Seconds on the player's clock since the start, also amid a frame.</summary>
    public static double RealNow => Clock.RealTime.Elapsed.TotalSeconds;

    static Clock Clock => World.Current.Clock;
}
