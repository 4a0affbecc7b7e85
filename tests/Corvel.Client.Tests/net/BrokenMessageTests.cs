namespace Corvel.Client.Tests.Net;

using System.IO.Compression;

/// <summary>Runs when no other test does, since it looks at the memory of the whole process.</summary>
[CollectionDefinition(nameof(BrokenMessageTests), DisableParallelization = true)]
[Collection(nameof(BrokenMessageTests))]
public sealed class BrokenMessageTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Nothing that comes over the line may stop the game. What cannot be read is reported, and nothing of it stays.
    /// </summary>
    [Fact]
    public void BrokenMessagesDoNoHarm()
    {
        var clock = new ManualClock();
        var transport = new DirectTransport(new(new Orchard(clock), Orchard.Serializer, clock));
        var device = new Device(new Orchard(clock), clock, transport).Join();
        var random = new Random(5);
        device.Pick(1);
        device.Pipeline.ExecuteCommand(new AskForPresentCommand { Gardener = new(device.Gardener) });
        device.Play(1);
        var models = transport.Received.ToArray();
        var (errors, before) = (0, 0L);
        var victim = new BrokenLine(models);
        for (var tries = 100_000; tries > 0; tries--)
        {
            if (tries > 50_000 && tries % 1000 == 0) victim = new BrokenLine(models);
            if (tries == 50_000) before = GC.GetTotalMemory(forceFullCollection: true);
            var frame = random.Next(4) == 0
                ? Message(random.Next(3), (PlatformCommand)random.Next(40), body => body.WriteRaw(Noise(random), 0, 64))
                : Mutate(models[random.Next(models.Length)], random);
            errors += victim.Handle(frame);
        }

        Assert.True(errors > 0);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 16 * 1024 * 1024);
    }

    [Fact]
    public void AMessageThatUnpacksWithoutEndIsDropped()
    {
        using var packed = new MemoryStream();
        packed.Write([1, 1, 0, 0, 0, 0]);
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
        {
            for (var megabytes = 0; megabytes <= 128; megabytes++)
                gzip.Write(new byte[1024 * 1024]);
        }
        var clock = new ManualClock();
        var transport = new DirectTransport(new(new Orchard(clock), Orchard.Serializer, clock));
        var device = new Device(new Orchard(clock), clock, transport).Join();
        transport.Deliver(packed.ToArray());
        device.Play(0.1);

        Assert.EndsWith("The message is longer than 134217728 bytes.", device.Reports[^1]);
        Assert.Equal(ConnectionState.Connected, device.Pipeline.ConnectionState);
    }

    static byte[] Message(long sequence, PlatformCommand kind, Action<BroxMessageBuilder> writeBody)
    {
        using var frame = BroxMessageBuilder.CommandResponse(sequence);
        writeBody(frame.Write(kind));
        return frame.BuildCopy();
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
            frame[random.Next(Math.Min(frame.Length, 80))] = (byte)random.Next(256);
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
