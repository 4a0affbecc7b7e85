namespace Orlend.Sdk.Pipeline;

using System.Collections.Concurrent;

/// <summary>
/// The client's end of the game service. Every command runs on the device at once, gets a number and waits for the
/// service's acknowledgement, across lost connections. One pipeline serves one login. The transport may call from any
/// thread; everything else belongs to the thread that calls <see cref="Update"/>.
/// </summary>
public sealed partial class CommandPipeline : ICommandPipeline, ICommandPipelineEvents, IDiscoverableProvider, IDisposable
{
    const uint DefaultAckPeriod = 10;
    const int LargestMessage = 128 * 1024 * 1024;
    const byte Version2Envelope = 1;
    const int Version2HeaderSize = 6;
    static readonly TimeSpan StatusInterval = TimeSpan.FromSeconds(1);

    readonly IGameEntryPoint2 _game;
    readonly IClientCommandExecutionContext _context;
    readonly ISaveContext _saveContext;
    readonly IStorageService _storageService;
    readonly IClientContentService _contentService;
    readonly IClientInboxService _inboxService;
    readonly ICommandPipelineTransport _transport;
    readonly ILoggingService _log;
    readonly TimeProvider _clock;
    readonly List<ICommandPipelineFilter> _filters = [];
    readonly Dictionary<string, string> _sessionCreationData = [];
    readonly ConcurrentQueue<byte[]> _receiveQueue = [];
    readonly ConcurrentQueue<string> _transportErrors = [];
    readonly CancellationTokenSource _statusUpdaterCancellationTokenSource = new();
    readonly byte[] _decompressedBuffer = new byte[64 * 1024];

    IPipelineOptions _options = null!;
    SessionState _session = new();
    long _utcDelta;
    long _debugTimeOffset;
    bool _isUnsavable;
    SharedModelManager? _sharedModelManager;

    public CommandPipeline(
        IGameEntryPoint2 game,
        string deviceOSFamily,
        IClientCommandExecutionContext context,
        ISaveContext saveContext,
        ICommandPipelineTransport transport,
        ILoggingService log,
        TimeProvider? clock = null)
    {
        _log = log;
        _game = game;
        _context = context;
        _saveContext = saveContext;
        _clock = clock ?? TimeProvider.System;
        _storageService = context.StorageService;
        _contentService = (IClientContentService)context.ContentService;
        _inboxService = (IClientInboxService)context.InboxService;
        (_inboxService as ClientInboxService)?.Initialize(this, log);
        _transport = transport;
        _transport.Setup(OnTransportData, OnTransportError);
        _sessionCreationData["DeviceOSFamily"] = deviceOSFamily;
    }

    public event Action<IPrimaryModel, string> OnSessionCreated = delegate { };
    public event Action<bool> OnSessionNotFoundAfterReconnect = delegate { };
    public event Action<byte[]> OnDeviceTokenCreated = delegate { };
    public event Action<IDictionary<string, string>> OnServiceTokensCreated = delegate { };
    public event Action<SdkTransportError, string> OnError = delegate { };
    public event Action<ServerStatus> OnServerStatus = delegate { };
    public event Action<long, string> OnDeviceTimeEarlierThanPreviousCommand = delegate { };
    public event Action<Guid, SharedModel?> OnSharedModel = delegate { };
    public event Action<Guid> OnSharedModelUnload = delegate { };
    public event SharedMessageDelegate OnSharedMessage = delegate { };
    public event BrokerSubscriptionDelegate OnSubscribeBroker = delegate { };
    public event Action<string, byte[]>? OnSharedModelChanged;
    public event Action<Guid> OnUnsubscribeBroker = delegate { };
    public event Action<IModelCommand> OnCommandExecuted = delegate { };
    public event LeaderboardDelegate OnGetLeaderboard = delegate { };
    public event LeaderboardEntryIndexDelegate OnLeaderboardGetEntryIndex = delegate { };
    public event Action<ModerationResponse> OnModerationResponse = delegate { };
    public event Action<CommandPipelineEventArgs> OnClientEvent = delegate { };
    public event Action<IClientAnalyticsEvent>? OnSendAnalytics;
    public event Action<AnalyticsResponseStatus, AnalyticsValueType, int> OnAnalyticsValueResponse = delegate { };
    public event Action OnLogout = delegate { };

    /// <summary>The service's clock, moved by what a developer set; the rest of the client reads this one.</summary>
    public long Time => NetworkTime + _debugTimeOffset;

    /// <summary>The service's clock in Unix milliseconds, for commands and timers.</summary>
    public long NetworkTime => DeviceTime - _utcDelta;

    public GameManager? GameManager { get; private set; }

    public IContentManager? ContentManager => GameManager?.ContentManager;

    public Guid PublicId { get; private set; }

    public byte[]? SessionToken => _session.SessionId;

    public ConnectionState ConnectionState => _session.ConnectionState;

    /// <summary>The service owes an answer, or the line is known to be gone. Play goes on meanwhile, and commands wait.</summary>
    public bool WaitsForLine => ConnectionState switch
    {
        ConnectionState.Disconnected => false,
        ConnectionState.Connected => _session.AwaitsAnswer,
        _ => true,
    };

    public long TimeSinceLastMessage => NetworkTime - LastReceivedMessageTime;

    public long LastReceivedMessageTime
    {
        get => _session.LastReceivedMessageTime;
        set => _session.LastReceivedMessageTime = value;
    }

    public string? ClientVersion => _options.GameVersion;

    public string? ServerVersion { get; set; }

    long DeviceTime => _clock.GetUtcNow().ToUnixTimeMilliseconds();

    GameManager Game => GameManager ?? throw new InvalidOperationException("The player's model is not loaded yet.");

    // --- Life ---

    public void AddFilter(ICommandPipelineFilter filter) => _filters.Add(filter);

    public CommandPipeline Setup(IPipelineOptions options)
    {
        ResetSession();
        _options = options;
        (string Key, string? Value)[] deviceFacts =
        [
            ("Device", options.DeviceModel), ("DeviceOS", options.DeviceOperatingSystem), ("ConnectionType", options.ConnectionType),
            ("DeviceCountryCode", options.DeviceCountryCode), ("DeviceLanguage", options.DeviceLanguage), ("DeviceModel", options.DeviceModel),
            ("GraphicsDeviceName", options.GraphicsDeviceName), ("GraphicsMemory", options.GraphicsMemory),
            ("ScreenHeight", options.ScreenHeight), ("ScreenWidth", options.ScreenWidth), ("SystemMemory", options.SystemMemory),
            ("ClientVersion", options.ClientVersion), ("GraphicsShaderLevel", options.GraphicsShaderLevel),
        ];
        foreach (var (key, value) in deviceFacts)
            _sessionCreationData[key] = value ?? "";
        if (!string.IsNullOrEmpty(options.AdvertisingIdentifier))
            _sessionCreationData["AdvertisingIdentifier"] = options.AdvertisingIdentifier;

        _log.Trace(() =>
            $"Connection info: ServerEndpoint: {options.ServerEndpoint}, ServerPort: {options.ServerPort}, GameCode: {options.GameCode}, GameVersion: {options.GameVersion}");
        _log.Trace(() =>
            $"Timeout: {Timeout}ms, Heartbeat threshold: {HeartbeatThreshold}ms, Reconnect threshold: {ReconnectThreshold}ms , Reconnect attempts: {MaxReconnectAttempts}");
        foreach (var (index, filter) in _filters.Index())
        {
            _log.Trace(() => $"Registered command pipeline filter at index {index} is {filter.GetType().FullName}");
            filter.Setup(options);
        }
        _log.Trace(() => "Session creation data: " + string.Join(", ", _sessionCreationData.Select(
            entry => $"{entry.Key}: {(entry.Key == "AdvertisingIdentifier" ? "" : entry.Value)}")));
        return this;
    }

    public void ResetSession() => _session = new();

    public void SetDebugTimeOffset(long timeOffset) => _debugTimeOffset = timeOffset;

    public void NotifyNetworkActivity(object? sender, EventArgs e) => LastReceivedMessageTime = NetworkTime;

    public void OverrideCdnUrlBaseAddress(string cdnUrlBaseAddress) => _cdnUrlBaseAddress = cdnUrlBaseAddress;

    public bool TryRequestPltv() => _context.AnalyticsValueManager?.ScheduleQuery() ?? false;

    public void RegisterOnSharedCommandExecuted(SharedModel sharedModel, SharedCommandExecutedDelegate onExecuted) =>
        _sharedModelManager!.RegisterOnSharedCommandExecuted(sharedModel, onExecuted);

    public void UnregisterOnSharedCommandExecuted(SharedModel sharedModel, SharedCommandExecutedDelegate onExecuted) =>
        _sharedModelManager!.UnregisterOnSharedCommandExecuted(sharedModel, onExecuted);

    /// <summary>What has changed goes to the disk at the end of this frame instead of within a second.</summary>
    public void SaveModels()
    {
        if (_isUnsavable || GameManager is not { Primary: not null } gameManager) return;
        try
        {
            gameManager.Save(_saveContext);
        }
        catch (Exception exception)
        {
            // Whatever broke the player did so since the last save: playing on would only lose more.
            _isUnsavable = true;
            Fail(SdkTransportError.ExecuteCommand, $"The player cannot be saved. {exception}");
        }
    }

    /// <summary>Lets go of the filters; connection and session stay as they are.</summary>
    public void Dispose()
    {
        foreach (var filter in _filters.OfType<IDisposable>())
            filter.Dispose();
    }

    /// <summary>False for an error of the connection while the pipeline still tries to get it back.</summary>
    public bool EndsSession(SdkTransportError error) => error != SdkTransportError.Connection || ConnectionState == ConnectionState.Disconnected;

    // --- Each frame ---

    /// <summary>Handles what came in since the last call; a frame that cannot be unpacked is reported and dropped.</summary>
    public void Update()
    {
        while (_transportErrors.TryDequeue(out var error))
            ReportTransportError(error);
        while (_receiveQueue.TryDequeue(out var frame))
        {
            byte[] message;
            try
            {
                message = Unwrap(frame);
            }
            catch (Exception exception)
            {
                Fail(SdkTransportError.Unknown, $"Failed to unpack a message of {frame.Length} bytes. {exception.Message}");
                continue;
            }
            if (OrderIncoming(message)) return;
        }
    }

    /// <summary>Called about once a second: keeps the connection alive or renews it.</summary>
    public void StatusUpdate()
    {
        if (ConnectionState == ConnectionState.Disconnected) return;
        CheckTimeouts();
        if (GameManager is not null && _context.AnalyticsValueManager?.ShouldQuery() == true)
            ExecuteCommand(new UpdateAnalyticsValueCommand(AnalyticsValueType.Pltv));
    }

    void RunStatusUpdater() => _ = Task.Run(async () =>
    {
        var token = _statusUpdaterCancellationTokenSource.Token;
        while (!token.IsCancellationRequested)
        {
            await Task.Delay(StatusInterval, _clock, token);
            StatusUpdate();
        }
    });

    void OnTransportData(byte[] data)
    {
        _receiveQueue.Enqueue(data);
        if (_options.UseInternalUpdating) Update();
    }

    byte[] Unwrap(byte[] frame)
    {
        if (frame.Length == 0) throw new FormatException("The message is empty.");
        if (frame[0] != Version2Envelope) return frame;
        if (frame.Length < Version2HeaderSize) throw new FormatException("The message ends inside its header.");
        return frame[1] == 1 ? DecompressMessage(frame, Version2HeaderSize) : frame[Version2HeaderSize..];
    }

    byte[] DecompressMessage(byte[] data, int offset)
    {
        using var output = new MemoryStream(data.Length);
        using var input = _options.GetGZipDecompressStream(new MemoryStream(data, offset, data.Length - offset));
        int count;
        while ((count = input.Read(_decompressedBuffer)) > 0)
        {
            if (output.Length + count > LargestMessage)
                throw new FormatException($"The message is longer than {LargestMessage} bytes.");
            output.Write(_decompressedBuffer, 0, count);
        }
        return output.ToArray();
    }

    /// <summary>Writes a failure to the log and tells whoever listens.</summary>
    void Fail(SdkTransportError error, string text)
    {
        _log.Error(() => text);
        OnError(error, text);
    }

    void Report(ClientAnalyticsEventType type, string? dataType = null, int size = -1, string? modelName = null, long modelRefId = -1) =>
        OnClientEvent(new(type, dataType, size, modelName, modelRefId));
}
