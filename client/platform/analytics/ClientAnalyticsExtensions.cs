namespace Orlend.Sdk.Analytics.Client;

/// <summary>Packs reports for the road to the game service and reads them back.</summary>
public static class ClientAnalyticsExtensions
{
    const int LargestPayload = 1024 * 1024;
    const int PayloadVersion = 1;

    public static byte[] GetClientAnalyticsPayload(this IClientAnalyticsEvent clientEvent)
    {
        using var builder = BroxMessageBuilder.Package(LargestPayload);
        return builder.Write(PayloadVersion).Write(clientEvent.EventType.ToString())
            .Write(clientEvent.Properties.ToDictionary(property => property.Key.ToString(), property => property.Value))
            .BuildCopy();
    }

    public static IClientAnalyticsEvent UnwrapClientAnalyticsPayload(byte[] package) => Unwrap(new BroxMessageReader(package));

    public static IClientAnalyticsEvent UnwrapClientAnalyticsPayload(ArraySegment<byte> package) => Unwrap(new BroxMessageReader(package));

    static ReceivedClientAnalyticsEvent Unwrap(BroxMessageReader reader)
    {
        if (reader.ReadInt32() > PayloadVersion)
            throw new InvalidOperationException("Unsupported client analytics payload version");
        var clientEvent = new ReceivedClientAnalyticsEvent { EventType = Enum.Parse<ClientAnalyticsEventType>(reader.ReadString()) };
        foreach (var (name, value) in reader.ReadDictionary())
            clientEvent.AddProperty(Enum.Parse<ClientAnalyticsProperty>(name), value);
        return clientEvent;
    }
}
