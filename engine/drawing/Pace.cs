namespace Corvel.Engine;

using System.Diagnostics;

/// <summary>How long the pictures of a stage take. Without a graphics card that can be a tenth of a second.</summary>
sealed class Pace
{
    /// <summary>In milliseconds: longer than that no picture fails to come, and whatever moves in such steps only jumps.</summary>
    const double LongestRest = 50, Step = 40;

    long presented;
    double latest, earlier;

    /// <summary>Fades would be two or three steps, and hold up whoever waits for their end. A single long picture does not count.</summary>
    public bool IsSlow => Math.Min(latest, earlier) > Step;

    /// <summary>
    /// Where the processor stands in for a graphics card, painters and pictures take it from each other: half the time is for the page
    /// that waits.
    /// </summary>
    public bool IsResting => Stopwatch.GetElapsedTime(presented).TotalMilliseconds < Math.Min(latest, LongestRest);

    /// <summary>Call when a picture is on the screen.</summary>
    /// <param name="begun">When it was begun, by <see cref="Stopwatch.GetTimestamp"/>.</param>
    public void Count(long begun)
    {
        presented = Stopwatch.GetTimestamp();
        (earlier, latest) = (latest, Stopwatch.GetElapsedTime(begun, presented).TotalMilliseconds);
    }
}
