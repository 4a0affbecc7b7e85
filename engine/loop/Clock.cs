namespace Corvel.Engine;

using System.Diagnostics;

/// <summary>The state behind <see cref="Time"/>.</summary>
sealed class Clock
{
    public readonly Stopwatch RealTime = Stopwatch.StartNew();
    public double Now, UnscaledNow;
    public float Delta, UnscaledDelta;
    public float Scale = 1;
    public int Frame;

    /// <summary>On <see cref="RealTime"/>.</summary>
    TimeSpan frameBegan;

    double untilFixedStep;

    public void Advance(float seconds)
    {
        Frame++;
        frameBegan = RealTime.Elapsed;
        UnscaledDelta = seconds;
        UnscaledNow += seconds;
        Delta = seconds * Scale;
        Now += Delta;
        untilFixedStep += Delta;
    }

    /// <summary>The present frame has taken less than this.</summary>
    public bool HasRoom(double milliseconds) => (RealTime.Elapsed - frameBegan).TotalMilliseconds < milliseconds;

    /// <summary>True as often as a fixed step is due in this frame.</summary>
    public bool TakeFixedStep()
    {
        // Half a microsecond of tolerance: 0.1 s are five steps, whatever the sum of floats says.
        if (untilFixedStep < Time.FixedDelta - 5e-7) return false;
        untilFixedStep -= Time.FixedDelta;
        return true;
    }
}
