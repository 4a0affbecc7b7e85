namespace Orlend.Sdk.Analytics.Client.Dispatcher;

using System.Buffers;
using System.Collections.Concurrent;

public interface IClientAnalyticsDispatcher : IDisposable
{
    IClientAnalyticsEvent CreateEvent(ClientAnalyticsEventType eventType);
}

public interface IAnalyticsScopeProvider
{
    /// <summary>Reports that say where they belong.</summary>
    IClientAnalyticsDispatcher CreateScope(string scopeName, string scopeId);
}

/// <summary>
/// For what a program says at its end: each report is stored before the call comes back, and sent with this start or a later one.
/// Of each type so many get through within a time, and the first that is too much says so.
/// </summary>
public sealed class ClientAnalyticsDispatcher : MessageSpooler<IClientAnalyticsEvent>, IClientAnalyticsDispatcher, IAnalyticsScopeProvider
{
    const string SpoolFile = "client-analytics-spool.dat";

    readonly MessageRateLimiter<ClientAnalyticsEventType> _limiter;
    readonly ConcurrentBag<ClientAnalyticsDispatcherEvent> _pool = [];
    readonly TimeProvider _clock;
    readonly Lock _timeLock = new();
    DateTime _lastTimestamp;

    public ClientAnalyticsDispatcher(
        ISpoolStorage storage, ISpoolerMessageProcessor<IClientAnalyticsEvent> processor, int maxItemsInBatch, TimeSpan minWaitTime, TimeSpan maxWaitTime,
        TimeSpan limitTimeFrame, int limitPerEventType, TimeProvider clock)
        : base(storage, processor, maxItemsInBatch, minWaitTime, maxWaitTime, clock) =>
        (_limiter, _clock) = (new(limitTimeFrame, limitPerEventType, clock), clock);

    /// <summary>Ten at a time, a second apart, and ten a minute of each type.</summary>
    public static (ClientAnalyticsDispatcher Dispatcher, SingleFileSpoolStorage Storage) CreateWithDefaults(
        string spoolDirectory, ISpoolerMessageProcessor<IClientAnalyticsEvent> processor, TimeProvider clock)
    {
        var storage = new SingleFileSpoolStorage(Path.Combine(spoolDirectory, SpoolFile), clock: clock);
        return (new(storage, processor, 10, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(10), TimeSpan.FromMinutes(1), 10, clock), storage);
    }

    public IClientAnalyticsEvent CreateEvent(ClientAnalyticsEventType eventType)
    {
        var wasCapped = _limiter.IsCapped(eventType);
        var isAllowed = _limiter.CanBeSent(eventType);
        if (wasCapped && !isAllowed) return NullClientAnalyticsEvent.Instance;
        if (!_pool.TryTake(out var report)) report = new();
        report.Init(eventType, GetUniqueTimestamp(), this);
        return isAllowed ? report : report.AddProperty(ClientAnalyticsProperty.FollowingEntriesCapped, true);
    }

    public IClientAnalyticsDispatcher CreateScope(string scopeName, string scopeId) => new DispatcherAnalyticsScope(scopeName, scopeId, this);

    internal void Send(ClientAnalyticsDispatcherEvent report)
    {
        AddItem(report);
        report.Clear();
        _pool.Add(report);
    }

    protected override ArraySegment<byte> ToArraySegment(IClientAnalyticsEvent item, ArrayPool<byte> pool)
    {
        var payload = item.GetClientAnalyticsPayload();
        var buffer = pool.Rent(payload.Length);
        payload.CopyTo(buffer, 0);
        return new(buffer, 0, payload.Length);
    }

    /// <summary>The service tells reports apart by their times.</summary>
    DateTime GetUniqueTimestamp()
    {
        lock (_timeLock)
        {
            var now = _clock.GetUtcNow().UtcDateTime;
            return _lastTimestamp = now > _lastTimestamp ? now : _lastTimestamp.AddMilliseconds(1);
        }
    }

    sealed class DispatcherAnalyticsScope(string name, string id, ClientAnalyticsDispatcher parent) : IClientAnalyticsDispatcher
    {
        public IClientAnalyticsEvent CreateEvent(ClientAnalyticsEventType eventType) => parent.CreateEvent(eventType)
            .AddProperty(ClientAnalyticsProperty.ScopeName, name)
            .AddProperty(ClientAnalyticsProperty.ScopeId, id);

        /// <summary>The parent goes on.</summary>
        public void Dispose()
        {
        }
    }
}

public static class ClientAnalyticsDispatcherExtensions
{
    const int MaxStackTraceSize = 8000;

    public static void LogException(this IClientAnalyticsDispatcher dispatcher, Exception exception)
    {
        var report = dispatcher.CreateEvent(ClientAnalyticsEventType.ClientException)
            .AddProperty(ClientAnalyticsProperty.ExceptionType, exception.GetType().Name)
            .AddProperty(ClientAnalyticsProperty.Message, PrivateText.Remove(exception.Message));
        if (exception.StackTrace is { } trace)
            report.AddProperty(ClientAnalyticsProperty.StackTrace, StackTraceCleaner.CutToSize(PrivateText.Remove(trace), MaxStackTraceSize));
        report.Send();
    }
}

/// <summary>A report of <see cref="ClientAnalyticsDispatcher"/>, which uses it again once it has been sent.</summary>
public sealed class ClientAnalyticsDispatcherEvent : ClientAnalyticsEventBase
{
    ClientAnalyticsDispatcher? _dispatcher;

    public void Init(ClientAnalyticsEventType eventType, DateTime time, ClientAnalyticsDispatcher dispatcher)
    {
        Init(eventType, time);
        _dispatcher = dispatcher;
    }

    public override void Send() => (_dispatcher
        ?? throw new InvalidOperationException("Attempting to send a message with no dispatcher. It is possible the event was already sent.")).Send(this);

    public override void Clear()
    {
        base.Clear();
        _dispatcher = null;
    }
}
