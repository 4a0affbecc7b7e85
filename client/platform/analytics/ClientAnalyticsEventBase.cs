namespace Orlend.Sdk.Analytics.Client;

using System.Globalization;

/// <summary>A report that can be filled, sent and used again. Properties keep the order in which they were added.</summary>
public abstract class ClientAnalyticsEventBase : IClientAnalyticsEvent
{
    readonly OrderedDictionary<ClientAnalyticsProperty, string> _properties = [];

    public ClientAnalyticsEventType EventType { get; set; }

    public IReadOnlyDictionary<ClientAnalyticsProperty, string> Properties => _properties;

    public IClientAnalyticsEvent AddProperty(ClientAnalyticsProperty property, object value)
    {
        ArgumentNullException.ThrowIfNull(value);
        _properties[property] = Convert.ToString(value, CultureInfo.InvariantCulture)!;
        return this;
    }

    public abstract void Send();

    public virtual void Clear() => _properties.Clear();

    public void Init(ClientAnalyticsEventType eventType, DateTime time)
    {
        Clear();
        EventType = eventType;
        AddProperty(ClientAnalyticsProperty.Time, time.ToString("O", CultureInfo.InvariantCulture));
    }
}

/// <summary>A report read back from its payload; it has been sent already.</summary>
public sealed class ReceivedClientAnalyticsEvent : ClientAnalyticsEventBase
{
    public override void Send()
    {
    }
}
