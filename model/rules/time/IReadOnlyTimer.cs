namespace Corvel.Model;

/// <summary>A span of time in Unix milliseconds.</summary>
public interface IReadOnlyTimer
{
    long StartTime { get; }

    long Duration { get; }

    long EndTime { get; }

    long TimeLeft(long currentTime);

    bool TimeExpired(long currentTime);
}
