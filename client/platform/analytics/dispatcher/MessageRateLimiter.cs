namespace Orlend.Sdk.Analytics.Client.Dispatcher;

/// <summary>Lets only so many messages of each kind through within a time.</summary>
public sealed class MessageRateLimiter<T>(TimeSpan timeframe, int limit, TimeProvider clock) where T : notnull
{
    readonly Dictionary<T, (Queue<DateTimeOffset> Passed, bool IsCapped)> _kinds = [];
    readonly Lock _lock = new();

    /// <summary>The last message of the kind did not get through.</summary>
    public bool IsCapped(T kind)
    {
        lock (_lock) return _kinds.TryGetValue(kind, out var state) && state.IsCapped;
    }

    public bool CanBeSent(T kind)
    {
        lock (_lock)
        {
            var (now, passed) = (clock.GetUtcNow(), _kinds.TryGetValue(kind, out var state) ? state.Passed : []);
            while (passed.TryPeek(out var oldest) && oldest < now - timeframe) passed.Dequeue();
            var isFree = passed.Count < limit;
            if (isFree) passed.Enqueue(now);
            _kinds[kind] = (passed, !isFree);
            return isFree;
        }
    }
}
