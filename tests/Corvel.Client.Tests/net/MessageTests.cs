namespace Corvel.Client.Tests.Net;

public sealed class MessageTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();
    readonly GameService service;
    readonly DirectTransport transport;
    readonly Device device;

    public MessageTests()
    {
        service = new(new Orchard(clock), Orchard.Serializer, clock);
        transport = new(service);
        device = new Device(new Orchard(clock), clock, transport).Join();
        device.Reports.Clear();
        transport.Sent.Clear();
    }

    public void Dispose() => world.Dispose();

    static byte[] Message(long sequence, PlatformCommand kind, Action<BroxMessageBuilder> writeBody)
    {
        using var frame = BroxMessageBuilder.CommandResponse(sequence);
        writeBody(frame.Write(kind));
        return frame.BuildCopy();
    }

    static byte[] Notice(long sequence) => Message(sequence, PlatformCommand.ServerStatus, frame => frame
        .Write((byte)ServerStatusSeverity.Info).Write((byte)ServerStatusKind.Maintenance).Write(0L).Write($"{sequence}"));

    /// <summary>The player's model came as message 1.</summary>
    [Fact]
    public void MessagesAreHandledInTheirOrder()
    {
        var events = new List<(ClientAnalyticsEventType, long)>();
        device.Pipeline.OnClientEvent += report => events.Add((report.ClientEventType, report.ModelRefId));
        foreach (var sequence in (long[])[2, 2, 5, 4, 3, 6, 3])
            transport.Deliver(Notice(sequence));
        device.Play(1);

        Assert.Equal("23456", string.Concat(device.Reports.Select(report => report[^1])));
        Assert.Equal([(ClientAnalyticsEventType.MissedMessage, 3), (ClientAnalyticsEventType.MissedMessageReceived, 3)], events);
        Assert.Equal([PlatformCommand.LastReceivedMessageSequence], transport.Sent);
    }

    [Fact]
    public void ALostMessageIsFetchedByComingBack()
    {
        transport.LosesNextMessage = true;
        var acknowledged = new List<int>();
        foreach (var apples in (int[])[1, 2])
            device.Pipeline.ExecuteCommand(new PickCommand { Gardener = new(device.Gardener), Apples = apples }, () => acknowledged.Add(apples));
        device.Play(4);
        Assert.Empty(acknowledged);
        device.Play(4);

        Assert.Equal([1, 2], acknowledged);
        Assert.Equal(2, transport.Connections);
        Assert.Empty(service.Faults);
    }

    [Fact]
    public void SilenceIsFilledWithHeartbeats()
    {
        device.Play(20);

        Assert.Equal([PlatformCommand.Heartbeat, PlatformCommand.Heartbeat, PlatformCommand.Heartbeat], transport.Sent);
        Assert.Equal(1, transport.Connections);
    }

    [Fact]
    public void AClockThatWentBackIsTold()
    {
        var differences = new List<long>();
        device.Pipeline.OnDeviceTimeEarlierThanPreviousCommand += (difference, _) => differences.Add(difference);
        device.Pick(1);
        clock.Advance(-3600);
        device.Pick(1);

        Assert.Equal([-3_600_000], differences);
    }
}
