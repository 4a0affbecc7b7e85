namespace Corvel.Tests;

/// <summary>A clock that stands still until the test moves it.</summary>
public class ManualClock : TimeProvider
{
    DateTimeOffset now = new(2030, 5, 1, 12, 0, 0, TimeSpan.Zero);

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => now;

    public override long GetTimestamp() => now.Ticks;

    public virtual void Advance(double seconds) => now += TimeSpan.FromSeconds(seconds);
}
