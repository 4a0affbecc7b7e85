namespace Orlend.Sdk.Analytics.Callback;

using System.Globalization;

/// <summary>Asks for a value about the player now and then, as long as the game is new on this device.</summary>
public abstract class AnalyticsValueManager : IAnalyticsValueManager
{
    readonly TimeProvider _clock;
    readonly long _activeUntilTimestamp;
    readonly long _queryIntervalMilliseconds;
    readonly long _delayMilliseconds;
    long _dueTime;

    protected AnalyticsValueManager(TimeProvider clock, int activeMinutesSinceFirstLaunch, int queryIntervalMinutes, int queryDelaySeconds)
    {
        _clock = clock;
        _activeUntilTimestamp = GetFirstLaunchUtcTimestamp() + activeMinutesSinceFirstLaunch * 60000L;
        (_queryIntervalMilliseconds, _delayMilliseconds) = (queryIntervalMinutes * 60000L, queryDelaySeconds * 1000L);
        _dueTime = Now + _queryIntervalMilliseconds;
    }

    protected long Now => _clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Soon, whenever the last time was. False when the game is not new any more.</summary>
    public virtual bool ScheduleQuery()
    {
        if (Now > _activeUntilTimestamp) return false;
        _dueTime = Now + _delayMilliseconds;
        return true;
    }

    public virtual bool ShouldQuery()
    {
        if (Now > _activeUntilTimestamp || Now < _dueTime) return false;
        _dueTime = Now + _queryIntervalMilliseconds;
        return true;
    }

    /// <summary>In Unix milliseconds.</summary>
    protected abstract long GetFirstLaunchUtcTimestamp();
}

/// <summary>Remembers the first launch among the preferences.</summary>
public sealed class PlexaAnalyticsValueManager(TimeProvider clock, int activeMinutesSinceFirstLaunch, int queryIntervalMinutes, int queryDelaySeconds)
    : AnalyticsValueManager(clock, activeMinutesSinceFirstLaunch, queryIntervalMinutes, queryDelaySeconds)
{
    const string FirstLaunchKey = "pltv_FirstLaunchTimestamp";

    /// <summary>A quarter of an hour apart, for one day.</summary>
    public static PlexaAnalyticsValueManager CreateDefault(TimeProvider clock) => new(clock, 1440, 15, 10);

    protected override long GetFirstLaunchUtcTimestamp()
    {
        if (long.TryParse(Prefs.GetString(FirstLaunchKey), CultureInfo.InvariantCulture, out var first) && first != 0)
            return first;
        Prefs.SetString(FirstLaunchKey, Now.ToString(CultureInfo.InvariantCulture));
        return Now;
    }
}
