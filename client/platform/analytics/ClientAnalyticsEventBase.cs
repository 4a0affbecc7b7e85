namespace Orlend.Sdk.Analytics.Client;

using System.Buffers.Binary;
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

    /// <param name="timeSinceStartup">In seconds.</param>
    public void Init(ClientAnalyticsEventType eventType, DateTime time, float timeSinceStartup, byte[]? sessionToken)
    {
        Init(eventType, time);
        AddProperty(ClientAnalyticsProperty.TimeSinceStartup, timeSinceStartup);
        AddProperty(ClientAnalyticsProperty.SessionToken, FormatSessionToken(sessionToken));
    }

    /// <summary>As the service itself writes it: node, time and number of the session. Empty for anything else.</summary>
    public static string FormatSessionToken(byte[]? token)
    {
        const int size = 18;
        if (token is not { Length: size }) return "";
        var bytes = token.AsSpan();
        var number = ((long)BinaryPrimitives.ReadInt32LittleEndian(bytes[10..]) << 32) + BinaryPrimitives.ReadInt32LittleEndian(bytes[14..]);
        return $"{BinaryPrimitives.ReadUInt16BigEndian(bytes):x4}-{BinaryPrimitives.ReadInt64LittleEndian(bytes[2..]):x16}-{number:x16}";
    }
}
