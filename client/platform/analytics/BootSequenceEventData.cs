namespace Orlend.Sdk.Analytics.Client;

/// <summary>A step of the start that waits to be reported. Times are milliseconds.</summary>
public readonly record struct BootSequenceEventData(
    string EventName, bool UseFullTime, float EventTime, BootSequenceEventStatus Status, long Counter,
    IEnumerable<KeyValuePair<ClientAnalyticsProperty, object>>? ExtraProperties)
{
    public override string ToString() => $"Event:{EventName} eventTime: {EventTime} status:{Status} with extra[{string.Join(',', ExtraProperties ?? [])}";
}

public enum BootSequenceEventStatus
{
    None = 0,
    Start = 1,
    End = 2,
}
