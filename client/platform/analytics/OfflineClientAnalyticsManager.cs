namespace Orlend.Sdk.Analytics.Client;

/// <summary>Without a game service there is nobody to report to.</summary>
public sealed class OfflineClientAnalyticsManager : IClientAnalyticsManager
{
    public bool EnableAnalyticsEvents
    {
        get => false;
        set { }
    }

    public string BlackListString { get; set; } = "";

    public IClientAnalyticsEvent CreateEvent(ClientAnalyticsEventType eventType) => NullClientAnalyticsEvent.Instance;

    public void FlushCache(Action onReady)
    {
    }

    public void Initialize(ILoggingService log, CancellationToken cancellationToken)
    {
    }

    public void SendClientAnalytics(
        ClientAnalyticsEventType eventType, string? dataType, int size, string? modelName, long modelRefId, string? status)
    {
    }
}
