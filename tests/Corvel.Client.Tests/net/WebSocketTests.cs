/*
 * Plays devices against the service over a real WebSocketTransport and a ServiceHost, to check
 * what depends on the network: handshakes, a broken line, message sizes and certificates. The game
 * still runs on the manual clock, but answers come in their own time, so tests use Listen to wait
 * for them. The transport has a log of its own beside the device's, and both are searched for
 * secrets.
 */
namespace Corvel.Client.Tests.Net;

public sealed class WebSocketTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();
    readonly FakeLog transportLog = new();
    readonly GameService service;
    readonly ServiceHost host;

    public WebSocketTests()
    {
        service = new(new Orchard(clock), Orchard.Serializer, clock);
        host = new(service);
    }

    public void Dispose()
    {
        world.Dispose();
        host.Dispose();
    }

    /// <summary>
    /// With trusting set to false the transport gets no trust for the host's certificate, as on a
    /// device that has never heard of it.
    /// </summary>
    Device NewDevice(bool trusting = true)
    {
        var transport = new WebSocketTransport(transportLog, clock, trusting ? host.Trust : null);
        var device = new Device(new Orchard(clock), clock, transport, port: host.Port);
        device.Pipeline.AddFilter(new StateWitness(service, device.Pipeline));
        return device;
    }

    [Fact]
    public void AGameIsPlayedOverTheNetworkAndSurvivesABrokenLine()
    {
        var device = NewDevice();
        device.Pipeline.CreateLumoraProfileSessionV2(null, "profile-token");
        device.Listen(() => device.Pipeline.GameManager != null);
        for (var apples = 1; apples <= 50; apples++)
            device.Pick(apples);
        // Cuts right after 50 picks without playing in between, so some of them may not have been
        // acknowledged. The next 50 are made without a line.
        host.Cut();
        for (var apples = 51; apples <= 100; apples++)
            device.Pick(apples);

        device.Until(() => device.Pipeline.ConnectionState == ConnectionState.Reconnecting);
        device.Listen(() => device.Pipeline.ConnectionState == ConnectionState.Connected);
        var done = false;
        // A last pick with a callback: once it is acknowledged, the list can be compared without
        // guessing how long the rest takes.
        device.Pipeline.ExecuteCommand(new PickCommand { Gardener = new(device.Gardener), Apples = 101 }, () => done = true);
        device.Listen(() => done);

        Assert.Equal(Enumerable.Range(1, 101), service.Players[0].Gardener.Picked);
        Assert.Empty(service.Faults);
        // One entry for each connection, the first and the one after the cut. Neither shows the
        // token.
        Assert.Equal(["/play edge_auth lumora_auth_v2", "/play edge_auth lumora_auth_v2"], host.Handshakes);

        // Destroyed before the logs are searched, so that whatever it writes at the end is
        // searched too.
        PlexaCommandPipeline.Destroy(device.Pipeline);
        Assert.DoesNotContain([.. device.Log.Entries, .. transportLog.Entries], entry => entry.Contains("profile-token") || entry.Contains("help-token"));
    }

    /// <summary>Around the size of the first buffer, where a message ends exactly with it, and far beyond.</summary>
    [Fact]
    public void MessagesOfAnySizeComeWhole()
    {
        // What the frame adds to a document: 16384 - 59 = 16325 bytes of content make a message of
        // exactly 16384. If the frame's layout changes, this has to change with it, or the sizes
        // miss the border unnoticed.
        const int frameAroundContent = 59;
        var device = NewDevice();
        device.Pipeline.CreateSession(null);
        device.Listen(() => device.Pipeline.GameManager != null);
        foreach (var size in (int[])[1, 16383, 16384, 16385, 20480, 5_000_000])
        {
            // A size of 1 would give -58, so the smallest document has one byte.
            var document = new byte[Math.Max(1, size - frameAroundContent)];
            // Seeded with the size, so that a failure can be repeated with the same bytes.
            new Random(size).NextBytes(document);
            service.Documents[$"{size}"] = document;
            var load = device.Pipeline.LoadContentAsync("Almanac", $"{size}", default);
            device.Listen(() => load.IsCompleted);

            Assert.Equal(document, load.Ended());
        }
    }

    [Fact]
    public void AnUnknownCertificateIsRefused()
    {
        var device = NewDevice(trusting: false);
        device.Pipeline.CreateSession(null);
        device.Listen(() => device.Reports.Count > 0);

        Assert.StartsWith("Connection: ", Assert.Single(device.Reports));
        Assert.Empty(service.Players);
        // The connection has to fail before the handshake, so neither the host nor the service may
        // have seen anything of the device.
        Assert.Empty(host.Handshakes);
    }

    /// <summary>
    /// An ordered end must read the same as without a network, with no further report about the
    /// closing socket.
    /// </summary>
    [Fact]
    public void AClosedServiceEndsQuietly()
    {
        var device = NewDevice();
        device.Pipeline.CreateSession(null);
        device.Listen(() => device.Pipeline.GameManager != null);
        service.Players[0].Push(PlatformCommand.Disconnect, _ => { });
        device.Listen(() => device.Pipeline.ConnectionState == ConnectionState.Disconnected);

        Assert.Equal(["session 1.2.3", "logout", "Connection: Server has closed the session"], device.Reports);
    }
}
