namespace Corvel.Engine;

/// <summary>What a routine yields to pause; yielding null waits for the next frame.</summary>
public sealed class Wait
{
    internal enum Kind { Seconds, FrameEnd }

    internal readonly Kind Until;
    internal readonly double Length;

    Wait(Kind until, double length = 0) => (Until, Length) = (until, length);

    public static readonly Wait FrameEnd = new(Kind.FrameEnd);

    /// <summary>Game seconds; they stand still while the game is paused.</summary>
    public static Wait Seconds(double seconds) => new(Kind.Seconds, seconds);
}
