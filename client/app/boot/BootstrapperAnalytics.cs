namespace Corvel;

using System.Globalization;

/// <summary>Measures the steps of each start of the game. What comes before anybody can take reports waits, in order.</summary>
public sealed class BootstrapperAnalytics
{
    const string CounterKey = "BootSequenceCounter";

    readonly TimeProvider _clock;
    readonly long _created;
    readonly Queue<BootSequenceEventData> _queuedBootSequenceEvents = [];
    readonly Dictionary<string, long> _started = [];
    readonly Dictionary<string, long> _ended = [];
    BootSequenceEventLogger? _bootSequenceEventLogger;
    ILoggingService? _loggingService;
    long? _firstFullBoot;

    /// <summary>Counts the first start of this run.</summary>
    public BootstrapperAnalytics(TimeProvider clock)
    {
        (_clock, _created) = (clock, clock.GetTimestamp());
        _ = long.TryParse(Prefs.GetString(CounterKey), CultureInfo.InvariantCulture, out var counter);
        BootSequenceCounter = counter;
        IncrementAndSaveBootSequenceCounter();
    }

    /// <summary>How often the game was started on this device, inner restarts included.</summary>
    public long BootSequenceCounter { get; private set; }

    public void IncrementAndSaveBootSequenceCounter()
    {
        Prefs.SetString(CounterKey, (++BootSequenceCounter).ToString(CultureInfo.InvariantCulture));
        Prefs.Save();
    }

    /// <param name="useFullTime">Report the time since the program started instead of that of the step.</param>
    public void LogEvent(
        string eventName, BootSequenceEventStatus status, bool useFullTime = false,
        IEnumerable<KeyValuePair<ClientAnalyticsProperty, object>>? extraProperties = null)
    {
        var stepTime = UpdateEventStopwatch(eventName, status);
        _queuedBootSequenceEvents.Enqueue(new(
            eventName, useFullTime, useFullTime ? _firstFullBoot ?? MillisecondsSince(_created) : stepTime, status, BootSequenceCounter, extraProperties));
        EmptyAnalyticEventsQueue();
    }

    public void SetDependencies(BootSequenceEventLogger bootSequenceEventLogger, ILoggingService loggingService)
    {
        (_bootSequenceEventLogger, _loggingService) = (bootSequenceEventLogger, loggingService);
        EmptyAnalyticEventsQueue();
    }

    /// <summary>The reports wait again for the next logger.</summary>
    public void RemoveEventLogger() => _bootSequenceEventLogger = null;

    /// <summary>Reports how long the first start of this run took. Later ones do not count.</summary>
    public void FirstFullBootSequenceComplete()
    {
        if (_firstFullBoot is not null) return;
        _firstFullBoot = MillisecondsSince(_created);
        LogEvent("FullBootLoadTime", BootSequenceEventStatus.None, useFullTime: true);
    }

    void EmptyAnalyticEventsQueue()
    {
        while (_bootSequenceEventLogger is not null && _queuedBootSequenceEvents.TryDequeue(out var step))
        {
            _loggingService!.Debug(() => $"Send [BootSequence[{step.Counter}] {step}]");
            _bootSequenceEventLogger.LogEvent(step);
        }
    }

    /// <summary>A step that has ended keeps its time until it starts again.</summary>
    long UpdateEventStopwatch(string eventName, BootSequenceEventStatus status)
    {
        switch (status)
        {
            case BootSequenceEventStatus.Start:
                _started[eventName] = _clock.GetTimestamp();
                _ended.Remove(eventName);
                return 0;
            case BootSequenceEventStatus.End:
                if (!_started.TryGetValue(eventName, out var start))
                    throw new InvalidOperationException($"[{eventName}] elapsed time cant be calculated. Make sure to log the event with Start status first.");
                return _ended.TryGetValue(eventName, out var time) ? time : _ended[eventName] = MillisecondsSince(start);
            default:
                return 0;
        }
    }

    long MillisecondsSince(long timestamp) => (long)_clock.GetElapsedTime(timestamp).TotalMilliseconds;
}
