/*
 * Holds reports in one queue of limited length. The game's own come in through SendEvent, the
 * client's through the pipeline's OnSendAnalytics once RegisterClientEvents has been called, and
 * Trim then drops the oldest from the front. Nothing leaves the process from here.
 */
namespace Orlend.Sdk.Analytics;

/// <summary>Keeps the latest reports instead of sending them, for those who look into their own game.</summary>
public sealed class CapturingAnalyticsService : Component, IAnalyticService
{
    const string ClientEventPrefix = "[Client] ";

    readonly Queue<AnalyticsEvent> _capturedEvents = [];
    int _maxEventsToStore = 100;
    CommandPipeline? _commandPipeline;

    /// <summary>The newest first.</summary>
    public IEnumerable<AnalyticsEvent> CapturedEvents => _capturedEvents.Reverse();

    /// <summary>Also takes what the client reports about itself.</summary>
    public void RegisterClientEvents(CommandPipeline commandPipeline)
    {
        // Remembered so that OnDestroyed can take the handler off again.
        _commandPipeline = commandPipeline;
        commandPipeline.OnSendAnalytics += CaptureClientAnalytics;
    }

    public void SendEvent(AnalyticsEvent analyticsEvent)
    {
        _capturedEvents.Enqueue(analyticsEvent);
        Trim();
    }

    public Guid SendEvent(string eventType, Dictionary<string, string> properties)
    {
        SendEvent(new AnalyticsEvent { EventType = eventType, Properties = properties });
        // The id is made up on the spot and not stored, so it leads to no captured report.
        return Guid.NewGuid();
    }

    public void RequestValue(long requestId, AnalyticsValueType valueType)
    {
    }

    public void SetCaptureEventCount(int newCount)
    {
        // A negative count becomes 0, which empties the queue now and drops each later report as
        // soon as it comes in.
        _maxEventsToStore = System.Math.Max(0, newCount);
        Trim();
    }

    public void ClearCapturedEvents() => _capturedEvents.Clear();

    protected override void OnDestroyed() => _commandPipeline?.OnSendAnalytics -= CaptureClientAnalytics;

    void CaptureClientAnalytics(IClientAnalyticsEvent report) =>
        SendEvent($"{ClientEventPrefix}{report.EventType}", report.Properties.ToDictionary(property => $"{property.Key}", property => property.Value));

    void Trim()
    {
        while (_capturedEvents.Count > _maxEventsToStore) _capturedEvents.Dequeue();
    }
}
