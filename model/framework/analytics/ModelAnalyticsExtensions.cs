namespace Orlend.Sdk.ModelFramework;

public static class ModelAnalyticsExtensions
{
    /// <summary>Sends an event that carries properties only.</summary>
    public static void SendEventWithType(
        this IAnalyticService service, string eventType, Dictionary<string, string> properties) =>
        service.SendEvent(new AnalyticsEvent { EventType = eventType, Properties = properties });

    /// <summary>Tells all about a store purchase, as it is now.</summary>
    public static void SendPurchaseEvent(this IAnalyticService service, Purchase purchase) =>
        service.SendEventWithType("iap", new AnalyzablePurchase(purchase).GetAnalyticsView().GetRecordable().PopRecords());
}
