namespace Orlend.Sdk.Analytics.Client;

/// <summary>A report that nobody wants: it can be filled and sent like any other.</summary>
public sealed class NullClientAnalyticsEvent : IClientAnalyticsEvent
{
    static readonly Dictionary<ClientAnalyticsProperty, string> None = [];

    public static NullClientAnalyticsEvent Instance { get; } = new();

    public ClientAnalyticsEventType EventType => 0;

    public IReadOnlyDictionary<ClientAnalyticsProperty, string> Properties => None;

    public IClientAnalyticsEvent AddProperty(ClientAnalyticsProperty property, object value) => this;

    public void Send()
    {
    }
}
