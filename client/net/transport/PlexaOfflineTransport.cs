namespace Orlend.Sdk.Pipeline;

/// <summary>
/// Stands in for the game service: every frame is answered on the device, one answer at a time after a short while, as if
/// it had crossed a network. The client has executed its commands already, so they only have to be acknowledged.
/// </summary>
public sealed class PlexaOfflineTransport : ICommandPipelineTransport
{
    const float CommandDelayMin = 0.1f;
    const float CommandDelayMax = 0.3f;
    const int LongQueue = 5;
    const int SessionIdSize = 18;

    static readonly Guid PublicId = Guid.Parse("00ff00ff-00ff-00ff-00ff-00ff00ff00ff");
    static readonly ILog Log = LogManager.GetLogger<PlexaOfflineTransport>();

    readonly IStorageService _storageService;
    readonly PlexaDiscoveryService _discoveryService;
    readonly string _contentFolder;
    readonly TimeProvider _time;
    readonly Queue<(PlatformCommand Kind, byte[] Frame)> _queue = [];
    PipelineTransportDataDelegate? _onData;
    long _sequence;
    long _sharedSequence;
    long _lastReceived;
    float _delay;

    /// <summary>Content documents come from the given folder.</summary>
    public PlexaOfflineTransport(
        PlexaBrokerService broker, ClientSharedModelService sharedModels, ClientInboxService inbox, IStorageService storage,
        PlexaModerationService moderation, PlexaDiscoveryService discovery, string contentFolder, TimeProvider? time = null)
    {
        _storageService = storage;
        _discoveryService = discovery;
        _contentFolder = contentFolder;
        _time = time ?? TimeProvider.System;
        _delay = NextDelay();
        Statistics = new(_time);

        broker.OnPublish += OnPublish;
        broker.OnSubscribe += OnSubscribe;
        broker.OnUnsubscribe += OnUnsubscribe;
        broker.OnLoadSharedModel += OnLoadSharedModel;
        sharedModels.OnPublish += OnPublish;
        sharedModels.OnUnsubscribe += OnUnsubscribe;
        sharedModels.OnLoadSharedModel += OnLoadSharedModel;
        inbox.OnSend += data => Answer(PlatformCommand.InboxMessage, frame => frame.Write(data));
        moderation.OnModerationRequest += OnModerationRequest;
    }

    /// <summary>
    /// Something is on its way that lies nowhere else: what a club has given away, for one, before the player gets it. Nobody
    /// may save meanwhile.
    /// </summary>
    public bool HoldsChanges => _queue.Any(answer => answer.Kind is PlatformCommand.SharedCommand or PlatformCommand.InboxMessage or PlatformCommand.LoadSharedModel);

    /// <summary>Takes the type and the bytes of a record that helps players to find each other, and fails if the game could not read it.</summary>
    public Action<string, byte[]> CheckRecord { get; set; } = static (_, _) => { };

    /// <summary>
    /// What goes to a club is numbered, and a number that the player has seen before counts for nothing: each must be above
    /// all others, whatever the device's clock does.
    /// </summary>
    public void CountFrom(long lastSharedSequence) => _sharedSequence = lastSharedSequence;

    public long BytesSent => 0;

    public long BytesReceived => 0;

    public NetworkTransportStatistics Statistics { get; }

    long Now => _time.GetUtcNow().ToUnixTimeMilliseconds();

    public void Setup(PipelineTransportDataDelegate onData, PipelineTransportErrorDelegate onError) => _onData = onData;

    public void Open(string host, uint port, string serverLocalPath, string authToken, string? extraAuthTokenName, string? extraAuthToken)
    {
        var kind = (PlatformCommand)new BroxMessageReader(Convert.FromBase64String(authToken)).ReadByte();
        if (kind == PlatformCommand.CreateSession)
            AnswerSessionCreated();
        else if (kind == PlatformCommand.ResumeSession)
            Answer(PlatformCommand.ResumeSession, frame => frame.Write((byte)ResumeSessionStatus.OK).Write(_lastReceived));
    }

    public void Close()
    {
    }

    /// <summary>Called once a frame with the player's own seconds; brings the next answer when its time has come.</summary>
    public void Step(float seconds)
    {
        _delay -= seconds;
        if (_delay > 0) return;
        DeliverNext();
        _delay = NextDelay();
    }

    /// <summary>Whatever is asked meanwhile is answered afterwards.</summary>
    public void FallSilent(float seconds) => _delay = seconds;

    /// <summary>False when there is nothing to bring.</summary>
    public bool DeliverNext()
    {
        if (!_queue.TryDequeue(out var answer)) return false;
        _onData?.Invoke(answer.Frame);
        return true;
    }

    public void Send(byte[] data)
    {
        var reader = new BroxMessageReader(data);
        var kind = (PlatformCommand)reader.ReadByte();
        switch (kind)
        {
            case PlatformCommand.Heartbeat:
                Enqueue(0, PlatformCommand.Heartbeat, _ => { });
                break;
            case PlatformCommand.ModelCommand or PlatformCommand.ClientAnalytics:
                Acknowledge(reader, _ => { });
                break;
            case PlatformCommand.LoadContent or PlatformCommand.LoadContentClientOnly:
                Acknowledge(reader, frame =>
                {
                    var (transactionId, type, path) = (reader.ReadGuid(), reader.ReadString(), reader.ReadString());
                    Log.Info(() => $"LoadContent {type} from {path} [{transactionId}]");
                    frame.Write(1).Write(true).Write(Array.Empty<byte>()).Write(path);
                });
                break;
            case PlatformCommand.LoadModel:
                Acknowledge(reader, frame =>
                {
                    var id = reader.ReadString();
                    var model = _storageService.LoadModel(id);
                    Log.Info(() => $"LoadModel {id} length {model.Length}");
                    frame.Write(model);
                });
                break;
            case PlatformCommand.GetDiscoverableV3:
                Acknowledge(reader, frame => WriteDiscoverables(reader, frame));
                break;
            case PlatformCommand.DiscoverV3 or PlatformCommand.DiscoverV4:
                Acknowledge(reader, _ =>
                {
                    var (transactionId, type) = (reader.ReadGuid(), reader.ReadString());
                    Log.Info(() => $"DiscoverV3 {type} [{transactionId}]");
                });
                break;
            case PlatformCommand.AccountEnableV3:
                Answer(PlatformCommand.AccountEnableV3, frame => frame.Write(true));
                break;
        }
    }

    // --- What the service would have said ---

    void AnswerSessionCreated() => Enqueue(_sequence, PlatformCommand.CreateSession, frame => frame
        .Write((byte)CreateSessionStatus.DeviceTokenCreated)
        .WriteRaw(new byte[SessionIdSize], 0, SessionIdSize)
        .Write(Now)
        .Write(PublicId)
        .Write(new byte[1])
        .Write("0.0.0-offline")
        .Write(_contentFolder + "/")
        .Write(new Dictionary<string, string>()));

    void Acknowledge(BroxMessageReader request, Action<BroxMessageBuilder> writeBody)
    {
        var (sequence, time) = (request.ReadInt64(), request.ReadInt64());
        _lastReceived = System.Math.Max(_lastReceived, sequence);
        Answer(PlatformCommand.CommandAcknowledgement, frame => writeBody(frame.Write(sequence).Write(time)));
    }

    void WriteDiscoverables(BroxMessageReader request, BroxMessageBuilder frame)
    {
        var (transactionId, type) = (request.ReadGuid(), request.ReadString());
        Log.Info(() => $"GetDiscoverableV3 {type} [{transactionId}]");
        foreach (var id in request.ReadStringArray())
        {
            if (ReadRecord(type, id) is { Length: > 0 } record) frame.Write(record);
        }
    }

    /// <summary>A damaged one counts as none, and the next that is saved takes its place: it must not end the session that asks for it.</summary>
    byte[]? ReadRecord(string type, string id)
    {
        try
        {
            var record = _discoveryService.LoadDiscoverable(type, id);
            if (record is { Length: > 0 }) CheckRecord(type, record);
            return record;
        }
        catch (Exception exception)
        {
            Log.Warn(() => $"The {type} of {id} cannot be read: {exception.Message}");
            return null;
        }
    }

    void OnPublish(Guid id, byte[] published)
    {
        var reader = new BroxMessageReader(published);
        var kind = (PlatformCommand)reader.ReadByte();
        var (brokerId, senderId, payload) = (reader.ReadGuid(), reader.ReadGuid(), reader.ReadBytesCopy());
        var now = Now;
        var number = _sharedSequence = System.Math.Max(_sharedSequence + 1, now);
        Answer(kind, frame => frame.Write(number).Write(now).Write(brokerId).Write(senderId).Write(payload));
    }

    void OnLoadSharedModel(Guid id, byte[] data) => Answer(PlatformCommand.LoadSharedModel, frame =>
    {
        frame.Write(id);
        if (data.Length > 0) frame.Write(data);
    });

    void OnSubscribe(Guid id, long requestId) =>
        Answer(PlatformCommand.SubscribeBroker, frame => frame.Write(id).Write(0L).Write(requestId));

    void OnUnsubscribe(Guid id) => Answer(PlatformCommand.UnsubscribeBroker, frame => frame.Write(id));

    void OnModerationRequest(ModerationValueType type, string value, string? language, long requestId) => Answer(
        PlatformCommand.ModerationResponse, frame => frame.Write(requestId).Write((byte)type).Write((byte)PlexaModerationService.Judge(value)));

    void Answer(PlatformCommand kind, Action<BroxMessageBuilder> writeBody) => Enqueue(++_sequence, kind, writeBody);

    void Enqueue(long sequence, PlatformCommand kind, Action<BroxMessageBuilder> writeBody)
    {
        using var frame = BroxMessageBuilder.CommandResponse(sequence);
        writeBody(frame.Write(kind));
        _queue.Enqueue((kind, frame.BuildCopy()));
    }

    /// <summary>Whoever waits behind many other answers, as after the start, waits no longer than needed.</summary>
    float NextDelay() => _queue.Count > LongQueue ? CommandDelayMin : Chance.Range(CommandDelayMin, CommandDelayMax);
}
