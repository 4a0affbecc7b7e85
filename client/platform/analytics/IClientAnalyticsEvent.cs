namespace Orlend.Sdk.Analytics.Client;

/// <summary>One report of the client about itself.</summary>
public interface IClientAnalyticsEvent
{
    ClientAnalyticsEventType EventType { get; }

    IReadOnlyDictionary<ClientAnalyticsProperty, string> Properties { get; }

    IClientAnalyticsEvent AddProperty(ClientAnalyticsProperty property, object value);

    void Send();
}
