namespace Corvel.Client.Tests.Net;

using Brox.Sdk;
using Brox.Sdk.Communication;
using Corvel.Engine;
using Corvel.Tests;
using Orlend.Sdk.Analytics.Client;
using Orlend.Sdk.Pipeline;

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

    /// <summary>
    /// Nothing that comes over the line may stop the game. What cannot be read is reported, and nothing of it stays.
    /// </summary>
    [Fact]
    public void BrokenMessagesDoNoHarm()
    {
        var random = new Random(5);
        device.Pick(1);
        device.Pipeline.ExecuteCommand(new AskForPresentCommand { Gardener = new(device.Gardener) });
        device.Play(1);
        var models = transport.Received.ToArray();
        var (errors, before) = (0, 0L);
        var victim = new BrokenLine(models);
        for (var tries = 100_000; tries > 0; tries--)
        {
            if (tries % 1000 == 0)
                victim = new BrokenLine(models);
            if (tries == 50_000)
                before = GC.GetTotalMemory(forceFullCollection: true);
            var frame = random.Next(4) == 0
                ? Message(random.Next(3), (PlatformCommand)random.Next(40), body => body.WriteRaw(Noise(random), 0, 64))
                : Mutate(models[random.Next(models.Length)], random);
            errors += victim.Handle(frame);
        }

        Assert.True(errors > 0);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 16 * 1024 * 1024);
    }

    static byte[] Noise(Random random)
    {
        var noise = new byte[64];
        random.NextBytes(noise);
        return noise;
    }

    /// <summary>Cuts and changes a real message; most keep a true length and no number, so that the rest is looked at.</summary>
    static byte[] Mutate(byte[] model, Random random)
    {
        var frame = random.Next(3) == 0 ? model[..random.Next(model.Length + 1)] : [.. model];
        for (var changes = random.Next(4); changes > 0 && frame.Length > 0; changes--)
            frame[random.Next(System.Math.Min(frame.Length, 80))] = (byte)random.Next(256);
        if (frame.Length > 13 && random.Next(5) > 0)
        {
            BitConverter.TryWriteBytes(frame.AsSpan(1), frame.Length - 5);
            BitConverter.TryWriteBytes(frame.AsSpan(5), 0L);
        }
        return random.Next(10) == 0 ? GameService.Compress(frame) : frame;
    }

    /// <summary>A device in the midst of a session, whose line brings nothing but what the test gives it.</summary>
    sealed class BrokenLine
    {
        readonly CommandPipeline pipeline;
        int errors;

        public BrokenLine(byte[][] beginning)
        {
            var context = PlexaCommandExecutionContext.CreateDefault(
                AppInfo.PersistentPath, Stub.Of<Orlend.Sdk.ModelFramework.IClientContentService>(), offline: false, enableModelCaching: false);
            context.LoggingService = Stub.Of<ILoggingService>();
            var clock = new ManualClock();
            pipeline = new(new Orchard(clock), "", context, (ISaveContext)context.StorageService, new SilentTransport(this),
                context.LoggingService, clock);
            pipeline.OnError += (_, _) => errors++;
            pipeline.Setup(new PlexaPipelineOptions("orchard", "1.0", "localhost", 443, "play", Orchard.Serializer));
            pipeline.CreateSession(null);
            foreach (var message in beginning)
                Handle(message);
            Assert.NotNull(pipeline.GameManager);
        }

        PipelineTransportDataDelegate OnData { get; set; } = null!;

        public int Handle(byte[] frame)
        {
            errors = 0;
            OnData(frame);
            pipeline.Update();
            return errors;
        }

        sealed class SilentTransport(BrokenLine line) : ICommandPipelineTransport
        {
            public long BytesSent => 0;
            public long BytesReceived => 0;
            public NetworkTransportStatistics Statistics { get; } = new(TimeProvider.System);

            public void Setup(PipelineTransportDataDelegate onData, PipelineTransportErrorDelegate onError) => line.OnData = onData;

            public void Open(string host, uint port, string serverLocalPath, string authToken, string? extraAuthTokenName, string? extraAuthToken)
            {
            }

            public void Close()
            {
            }

            public void Send(byte[] data)
            {
            }
        }
    }
}
