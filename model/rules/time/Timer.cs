namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>A span of time that runs out at a moment fixed when it begins.</summary>
public sealed class Timer : IReadOnlyTimer
{
    [JsonProperty]
    long _endTime;

    public Timer()
    {
    }

    public Timer(long startTime, long duration)
    {
        duration.ThrowIfNotPositive(nameof(duration));
        StartTime = startTime;
        Duration = duration;
        _endTime = startTime + duration;
    }

    public long StartTime { get; set; }

    public long Duration { get; set; }

    [JsonIgnore]
    public long EndTime => StartTime + Duration;

    /// <summary>Negative once the time has run out.</summary>
    public long TimeLeft(long currentTime)
    {
        currentTime.ThrowIfNegative(nameof(currentTime));
        return _endTime - currentTime;
    }

    public bool TimeExpired(long currentTime) => TimeLeft(currentTime) <= 0;
}
