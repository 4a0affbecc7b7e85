namespace Orlend.Sdk.Analytics.Client;

using System.Collections.Concurrent;

/// <summary>A report of <see cref="ClientAnalyticsManager"/>. Once sent it belongs to the manager, which uses it again.</summary>
public sealed class ClientAnalyticsManagerEvent : ClientAnalyticsEventBase
{
    ConcurrentQueue<ClientAnalyticsManagerEvent>? _queue;

    /// <param name="queue">None where nobody takes reports: it is dropped then.</param>
    public void Init(
        ClientAnalyticsEventType eventType, DateTime time, ConcurrentQueue<ClientAnalyticsManagerEvent>? queue, float timeSinceStartup, byte[]? sessionToken)
    {
        Init(eventType, time, timeSinceStartup, sessionToken);
        _queue = queue;
    }

    /// <summary>A second time it does nothing.</summary>
    public override void Send()
    {
        var queue = _queue;
        _queue = null;
        queue?.Enqueue(this);
    }

    public override void Clear()
    {
        base.Clear();
        _queue = null;
    }
}
