namespace Orlend.Sdk.Analytics.Client;

/// <summary>Takes the client's reports about itself and sees that they reach the game service.</summary>
public interface IClientAnalyticsManager
{
    bool EnableAnalyticsEvents { get; set; }

    string BlackListString { set; }

    IClientAnalyticsEvent CreateEvent(ClientAnalyticsEventType eventType);

    void FlushCache(Action onReady);

    void Initialize(ILoggingService log, CancellationToken cancellationToken);

    void SendClientAnalytics(
        ClientAnalyticsEventType eventType, string? dataType, int size, string? modelName, long modelRefId, string? status);
}
