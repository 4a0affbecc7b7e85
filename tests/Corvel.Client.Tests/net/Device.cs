namespace Corvel.Client.Tests.Net;

/// <summary>One player's client in a world without a window. What the pipeline reports is noted as short lines.</summary>
public sealed class Device
{
    const float Frame = 0.05f;

    readonly ManualClock clock;

    /// <param name="disk">Takes the player, where no other is meant than that of this machine.</param>
    public Device(
        IGameEntryPoint2 game, ManualClock clock, ICommandPipelineTransport? transport, bool offline = false, uint port = 443,
        Action<PlexaPipelineOptions>? configure = null, SaveDisk? disk = null)
    {
        this.clock = clock;
        var content = new ClientContentService(AppInfo.CachePath, null, Log);
        Context = PlexaCommandExecutionContext.CreateDefault(AppInfo.PersistentPath, content, offline, enableModelCaching: false);
        Context.LoggingService = Log;
        if (disk is not null) Context.StorageService = new ClientStorageService(new SaveFolder(Storage.Saves.Path, disk), Log, enableModelCaching: false);
        Pipeline = PlexaCommandPipeline.Create(game, Context, transport, Log, clock);
        Pipeline.OnError += (error, text) => Reports.Add($"{error}: {text.Split('\n')[0]}");
        Pipeline.OnSessionCreated += (_, version) => Reports.Add("session " + version);
        Pipeline.OnDeviceTokenCreated += token => Token = token;
        Pipeline.OnServerStatus += status => Reports.Add($"{status.Severity} {status.Type}: {status.Message}");
        Pipeline.OnLogout += () => Reports.Add("logout");

        var options = new PlexaPipelineOptions("orchard", "1.0", "localhost", port, "play", Orchard.Serializer).WithAckIncomingPeriod(5);
        configure?.Invoke(options);
        Pipeline.Setup(options);
    }

    public CommandPipeline Pipeline { get; }
    public PlexaCommandExecutionContext Context { get; }
    public ClientStorageService Storage => (ClientStorageService)Context.StorageService;
    public FakeLog Log { get; } = new();
    public List<string> Reports { get; } = [];
    public byte[]? Token { get; private set; }
    public Gardener Gardener => (Gardener)Pipeline.GameManager!.Primary;

    /// <summary>Asks for a session and waits for the player's model.</summary>
    public Device Join(byte[]? token = null)
    {
        Token = token;
        Pipeline.CreateSession(token);
        Until(() => Pipeline.GameManager != null);
        return this;
    }

    public void Pick(int apples) => Pipeline.ExecuteCommand(new PickCommand { Gardener = new(Gardener), Apples = apples });

    /// <summary>Lets time pass, frame by frame, for every device of this world.</summary>
    public void Play(double seconds)
    {
        for (var left = seconds; left > 0; left -= Frame)
        {
            clock.Advance(Frame);
            Loop.Step(Frame);
        }
    }

    public void Until(Func<bool> condition, double atMostSeconds = 60)
    {
        for (var left = atMostSeconds; left > 0 && !condition(); left -= Frame)
            Play(Frame);
        // Files are read on other threads, which a busy machine may hold up for longer than these frames take.
        if (!condition()) Listen(condition);
    }

    /// <summary>Waits for a real connection. The game's clock stands still meanwhile, so nothing times out.</summary>
    public void Listen(Func<bool> condition)
    {
        var happened = SpinWait.SpinUntil(
            () =>
            {
                Loop.Step(0);
                return condition();
            }, TimeSpan.FromSeconds(20));
        Assert.True(happened, $"It did not happen. Reports: {string.Join(" | ", Reports)}. Log: {string.Join(" | ", Log.Entries.TakeLast(20))}");
    }

    /// <summary>Documents are read on another thread, which frames alone do not wait for.</summary>
    public void Load(string type, string path)
    {
        var loading = Pipeline.LoadContentAsync(type, path, default);
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                Play(Frame);
                return loading.IsCompleted;
            }, TimeSpan.FromSeconds(30)));
        Assert.NotNull(loading.Ended());
    }

    public T Await<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.Ended();
    }
}
