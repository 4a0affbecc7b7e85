/*
 * Writes a report as version, type name and a map of property names to texts, and reads it back in
 * the same order, so both sides must change together. The worker packs each report this way before
 * it goes to the disk. The Send methods build reports about the player's identity through the
 * manager and send them at once.
 */
namespace Orlend.Sdk.Analytics.Client;

/// <summary>Packs reports for the road to the game service and reads them back.</summary>
public static class ClientAnalyticsExtensions
{
    /// <summary>
    /// Equals the largest record that AnalyticsFolder reads. If this alone grew, a larger report
    /// could be written, but reading its file would stop there and lose what follows.
    /// </summary>
    const int LargestPayload = 1024 * 1024;
    const int PayloadVersion = 1;

    /// <summary>Nothing that opens the player's account gets in, whoever has written the report.</summary>
    public static byte[] GetClientAnalyticsPayload(this IClientAnalyticsEvent clientEvent)
    {
        using var builder = BroxMessageBuilder.Package(LargestPayload);
        // Values pass through Secrets.Hide here, the last step before the disk, so a caller need
        // not do it; property names go as they are.
        return builder.Write(PayloadVersion).Write(clientEvent.EventType.ToString())
            .Write(clientEvent.Properties.ToDictionary(property => property.Key.ToString(), property => Secrets.Hide(property.Value)))
            .BuildCopy();
    }

    public static IClientAnalyticsEvent UnwrapClientAnalyticsPayload(byte[] package) => Unwrap(new BroxMessageReader(package));

    public static IClientAnalyticsEvent UnwrapClientAnalyticsPayload(ArraySegment<byte> package) => Unwrap(new BroxMessageReader(package));

    // --- Who the player is on the games platform ---

    /// <param name="extServiceTokensKeyMap">Under which name each outside service's token is reported.</param>
    public static void SendPlayerTokensAnalyticsEvent(
        this IClientAnalyticsManager manager, string deviceToken, IReadOnlyDictionary<string, string> extServiceTokens,
        IEnumerable<KeyValuePair<string, ClientAnalyticsProperty>> extServiceTokensKeyMap)
    {
        var report = manager.CreateEvent(ClientAnalyticsEventType.PlayerTokens).AddProperty(ClientAnalyticsProperty.DeviceToken, deviceToken);
        // The map decides what is reported: a token whose service is not in it is left out, and so
        // is a service without a token.
        foreach (var (service, property) in extServiceTokensKeyMap)
            if (extServiceTokens.TryGetValue(service, out var token)) report.AddProperty(property, token);
        report.Send();
    }

    public static void SendLumoraPlayerId(this IClientAnalyticsManager manager, string lumoraPlayerId) =>
        manager.CreateEvent(ClientAnalyticsEventType.PlayerTokens).AddProperty(ClientAnalyticsProperty.LumoraPlayerId, lumoraPlayerId).Send();

    public static void SendLumoraProfileSwitch(this IClientAnalyticsManager manager, string lumoraPlayerIdFrom, string lumoraPlayerIdTo, string status) =>
        manager.CreateEvent(ClientAnalyticsEventType.LumoraProfileSwitch)
            .AddProperty(ClientAnalyticsProperty.LumoraPlayerIdFrom, lumoraPlayerIdFrom)
            .AddProperty(ClientAnalyticsProperty.LumoraPlayerIdTo, lumoraPlayerIdTo)
            .AddProperty(ClientAnalyticsProperty.Status, status)
            .Send();

    static ClientAnalyticsManagerEvent Unwrap(BroxMessageReader reader)
    {
        // Version 1 and lower are read on; a 2 throws before the type is looked at.
        if (reader.ReadInt32() > PayloadVersion)
            throw new InvalidOperationException("Unsupported client analytics payload version");
        // An unknown type or property name throws an ArgumentException, so a package is read as a
        // whole or not at all.
        var clientEvent = new ClientAnalyticsManagerEvent { EventType = Enum.Parse<ClientAnalyticsEventType>(reader.ReadString()) };
        foreach (var (name, value) in reader.ReadDictionary())
            clientEvent.AddProperty(Enum.Parse<ClientAnalyticsProperty>(name), value);
        return clientEvent;
    }
}
