namespace Orlend.Sdk.ModelFramework;

public static class ModelAnalyticsExtensions
{
    /// <summary>Sends an event that carries properties only.</summary>
    public static void SendEventWithType(
        this IAnalyticService service, string eventType, Dictionary<string, string> properties) =>
        service.SendEvent(new AnalyticsEvent { EventType = eventType, Properties = properties });
}
