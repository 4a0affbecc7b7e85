namespace Orlend.Sdk.Pipeline;

using System.Globalization;

/// <summary>
/// Drives a pipeline: handles what arrived each frame, and looks after the connection each second. Without a game service it
/// also saves: what has changed within a second, and at once when the game sleeps or ends. Its object outlives the scenes.
/// </summary>
public sealed class PlexaCommandPipeline : Component
{
    const string RecordingEnabledKey = "CommandPipeline_Recording_Enabled";
    const string RecordingPathKey = "CommandPipeline_Recording_Path";
    const float SaveInterval = 1;

    static readonly TimeSpan LongFrame = TimeSpan.FromSeconds(1);

    CommandPipeline _pipeline = null!;
    IClientCommandExecutionContext _context = null!;
    ClientStorageService _storage = null!;
    PlexaOfflineTransport? _offlineTransport;
    TimeProvider _clock = null!;
    float _statusUpdateTimer;
    float _saveTimer;
    DateTimeOffset _deferStatusUpdatesUntil;
    DateTimeOffset _lastUpdate;

    public float IntervalBetweenUpdatesSeconds { get; set; } = 1;

    /// <summary>After a sleep every connection looks dead; it gets this long to show that it is not.</summary>
    public TimeSpan DelayStatusUpdatesAfterResumePeriod { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>Without a transport of its own an online game gets a WebSocket; an offline one always answers itself.</summary>
    public static CommandPipeline Create(
        IGameEntryPoint2 game, IClientCommandExecutionContext executionContext, ICommandPipelineTransport? transport = null,
        ILoggingService? log = null, TimeProvider? clock = null)
    {
        log ??= new PlexaLoggingService("CommandPipeline");
        clock ??= TimeProvider.System;
        PlexaOfflineTransport? offlineTransport = null;
        if (executionContext.Offline)
        {
            if (transport != null)
                log.Warn(() => "Offline mode is enabled, but transport was provided. Transport will be ignored.");
            transport = offlineTransport = CreateOfflineTransport(executionContext, clock);
        }
        else if (transport != null)
        {
            log.Info(() => "Using provided transport");
        }
        var pipeline = new CommandPipeline(
            game, GetDeviceOSFamily(), executionContext, (ISaveContext)executionContext.StorageService,
            transport ?? new WebSocketTransport(log, clock), log, clock);
        (executionContext.ClientAnalyticsManager as ClientAnalyticsManager)?.SetCommandPipeline(pipeline);
        if (Prefs.GetInt(RecordingEnabledKey) == 1) StartRecording(pipeline, executionContext.Offline, clock);

        var place = SceneObject.Create("CommandPipeline");
        place.SurviveSceneLoads();
        var host = place.Add<PlexaCommandPipeline>();
        (host._pipeline, host._context, host._offlineTransport, host._clock) = (pipeline, executionContext, offlineTransport, clock);
        host._storage = (ClientStorageService)executionContext.StorageService;
        // From an error only a new start leads on, and that begins with the last save from before it.
        pipeline.OnError += (error, _) =>
        {
            if (pipeline.EndsSession(error)) host._storage.Close();
        };
        if (offlineTransport is not null)
        {
            pipeline.OnSharedModelChanged += host._storage.SaveModel;
            offlineTransport.CheckRecord = (type, record) =>
                _ = pipeline.GameManager!.ContentManager.GetContentForDefinitionType(type, record) ?? throw new InvalidDataException("It is empty.");
            pipeline.OnSessionCreated += (player, _) =>
                offlineTransport.CountFrom(player.HighestExecutedSharedCommand.Values.DefaultIfEmpty().Max());
        }
        return pipeline;
    }

    /// <summary>Ends a pipeline together with its host; any other pipeline is left alone.</summary>
    public static void Destroy(CommandPipeline pipeline) =>
        World.FindAll<PlexaCommandPipeline>(includeInactive: true).Find(host => host._pipeline == pipeline)?.End();

    public static string GetDeviceOSFamily() =>
        OperatingSystem.IsIOS() ? "iOS" : OperatingSystem.IsAndroid() ? "Android" : "Unknown";

    /// <summary>As in a tunnel, for those who build the game: nothing comes through for so long.</summary>
    internal void CutLine(float seconds) =>
        (_offlineTransport ?? throw new InvalidOperationException("The line to a real service cannot be cut from here.")).FallSilent(seconds);

    /// <summary>Whatever the device has been asked so far is answered in this moment, for those who build the game.</summary>
    internal void AnswerAtOnce()
    {
        while (_offlineTransport?.DeliverNext() == true)
            _pipeline.Update();
    }

    protected override void OnUpdate()
    {
        _offlineTransport?.Step(Time.UnscaledDelta);
        _pipeline.Update();
        DeferStatusUpdatesAfterStandstill();

        _statusUpdateTimer = System.Math.Clamp(_statusUpdateTimer + Time.UnscaledDelta, 0, IntervalBetweenUpdatesSeconds);
        if (_statusUpdateTimer < IntervalBetweenUpdatesSeconds || _clock.GetUtcNow() < _deferStatusUpdatesUntil) return;
        _statusUpdateTimer = 0;
        _pipeline.StatusUpdate();
    }

    /// <summary>Who answers themselves was silent only because nothing moved on this machine. A game service would have spoken.</summary>
    void DeferStatusUpdatesAfterStandstill()
    {
        var now = _clock.GetUtcNow();
        if (_offlineTransport is not null && now - _lastUpdate > LongFrame) _deferStatusUpdatesUntil = now + DelayStatusUpdatesAfterResumePeriod;
        _lastUpdate = now;
    }

    /// <summary>
    /// After everything that this frame does: the end of a fight, its reward and the story's next step are three commands.
    /// </summary>
    protected override void OnBeforeDraw()
    {
        _saveTimer += Time.UnscaledDelta;
        if (_offlineTransport is null || (_saveTimer < SaveInterval && !_storage.HoldsPlayer) || _storage.IsWriting || _storage.IsHeld || ChangesAreUnderWay)
            return;
        _saveTimer = 0;
        _pipeline.SaveModels();
        _storage.Write();
    }

    protected override void OnAppPause(bool paused)
    {
        if (!paused)
        {
            _statusUpdateTimer = IntervalBetweenUpdatesSeconds;
            _deferStatusUpdatesUntil = _clock.GetUtcNow() + DelayStatusUpdatesAfterResumePeriod;
        }
        else if (_context.Offline)
        {
            DeliverChanges();
            _pipeline.SaveModels();
            _storage.WriteNow();
        }
    }

    protected override void OnAppQuit() => End();

    protected override void OnDestroyed() => _storage.WaitForDisk();

    void End()
    {
        DeliverChanges();
        _pipeline.LogoutInternal();
        _storage.WriteNow();
        // No later save makes up for this one: whoever still has a file open gets a little longer to let go of it.
        if (_storage.Failure is not null) _storage.WriteNow();
        _pipeline.OnSharedModelChanged -= _storage.SaveModel;
        _pipeline.Dispose();
        Owner.Destroy();
    }

    bool ChangesAreUnderWay => _offlineTransport?.HoldsChanges == true || (_context.InboxService as ClientInboxService)?.IsWaiting == true;

    /// <summary>A message may need models that have to be loaded first, and send others.</summary>
    void DeliverChanges()
    {
        while (ChangesAreUnderWay && _offlineTransport?.DeliverNext() == true)
            _pipeline.Update();
    }

    static void StartRecording(CommandPipeline pipeline, bool offline, TimeProvider clock)
    {
        if (offline)
        {
            Log.Warning("Recording command pipeline is enabled, but was suppressed due to offline mode");
            return;
        }
        var folder = Prefs.GetString(RecordingPathKey);
        if (folder != "") Directory.CreateDirectory(folder);
        var path = Path.Combine(folder, clock.GetUtcNow().ToString("yyyyMMdd-hhmmss", CultureInfo.InvariantCulture) + ".xml");
        var output = new FileStream(path, FileMode.CreateNew);
        Log.Warning($"Recording command pipeline to {path}");
        pipeline.AddFilter(new CommandPipelineRecorder(output, pipeline.Time));
    }

    /// <summary>
    /// Offline the context holds the device's own services, from which the answers come. The content lies beside the assets.
    /// </summary>
    static PlexaOfflineTransport CreateOfflineTransport(IClientCommandExecutionContext context, TimeProvider clock) => new(
        (PlexaBrokerService)context.BrokerService, (ClientSharedModelService)context.SharedModelService,
        (ClientInboxService)context.InboxService, context.StorageService, (PlexaModerationService)context.ModerationService, (PlexaDiscoveryService)context.DiscoveryService,
        Path.Combine(Path.GetDirectoryName(AppInfo.PackagedPath)!, "content"), clock);
}
