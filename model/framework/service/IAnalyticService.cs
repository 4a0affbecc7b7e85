namespace Brox.Sdk;

/// <summary>Takes the analytics events of the model.</summary>
public interface IAnalyticService
{
    Guid SendEvent(string eventType, Dictionary<string, string> properties);

    void SendEvent(AnalyticsEvent analyticsEvent);

    void RequestValue(long requestId, AnalyticsValueType valueType);
}
