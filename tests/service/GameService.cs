namespace Corvel.Service;

using System.IO.Compression;

/// <summary>
/// Stands in for the game service: it speaks the protocol from its side and runs every command on its own copy of the game.
/// Where that copy and the device's differ after a command, it says so in <see cref="Faults"/>.
/// </summary>
public sealed class GameService(IGameEntryPoint2 game, ISerializer serializer, TimeProvider clock)
{
    /// <summary>Devices and sockets call from threads of their own.</summary>
    readonly Lock gate = new();
    readonly List<ServicePlayer> players = [];

    /// <summary>Why sessions were ended while their devices might not have heard it, by the session's id.</summary>
    readonly Dictionary<string, ServerStatusKind> endings = [];

    public IGameEntryPoint2 Game => game;
    public ISerializer Serializer => serializer;
    public TimeProvider Clock => clock;
    internal ServiceSharedModels SharedModels { get; private set; } = null!;
    internal ServiceRecords Records { get; } = new();
    internal ServiceAccounts Accounts { get; } = new();
    internal Dictionary<string, Dictionary<string, int>> Leaderboards { get; } = [];

    /// <summary>Hears in a line each what happens.</summary>
    public Action<string> Tell { get; init; } = static _ => { };

    /// <summary>What the players are called where the service tells of them.</summary>
    public Func<ServicePlayer, string> NameOf { get; init; } = static player => $"{player.PublicId}";

    /// <summary>What is compared after each command: the player as it would be saved, and whatever a test adds.</summary>
    public Func<GameManager, byte[]> StateOf { get; set; } = game => serializer.SerializeWithType(game.Primary);

    /// <summary>Content documents by their path.</summary>
    public Dictionary<string, byte[]> Documents { get; init; } = [];

    /// <summary>Where documents lie that devices fetch themselves, by the path of the document.</summary>
    public Dictionary<string, string> Links { get; } = [];

    /// <summary>Where devices fetch files, and those files by their paths.</summary>
    public string ContentAddress { get; set; } = "https://content.example/";
    public Dictionary<string, byte[]> Files { get; init; } = [];

    /// <summary>Takes what devices and commands report.</summary>
    public ServiceReports Reports { get; init; } = new(TextWriter.Null);

    /// <summary>Whatever no service and no device should ever do; the first entry names the first command after which they differ.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>Answers session requests in place of a session.</summary>
    public (CreateSessionStatus Status, string Message)? Refusal { get; set; }

    /// <summary>Judges a text by its request and its words.</summary>
    public Func<long, string, ModerationStatus> Moderate { get; set; } = (_, text) => PlexaModerationService.Judge(text);

    /// <summary>Judges a receipt. Without an answer it is asked again in the next session.</summary>
    public Func<PurchaseReceipt, Brox.Sdk.ValidationResult> Validate { get; set; } = _ => Brox.Sdk.ValidationResult.Valid;

    /// <summary>Packs every message as the service does with long ones.</summary>
    public bool Compresses { get; set; }

    /// <summary>Sends no model but the player's, as if the device had kept all others.</summary>
    public bool BelievesInCaches { get; set; }

    public IReadOnlyList<ServicePlayer> Players => players;

    long Now => clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>A device connects with its session request; the answer comes at once.</summary>
    public ServiceConnection Connect(string authToken, Action<byte[]> send, Action close)
    {
        lock (gate)
        {
            SharedModels ??= new(this);
            var connection = new ServiceConnection(frame => send(Compresses ? Compress(frame) : frame), close);
            var request = new BroxMessageReader(Convert.FromBase64String(authToken));
            if ((PlatformCommand)request.ReadByte() == PlatformCommand.CreateSession)
                CreateSession(connection, request);
            else
                ResumeSession(connection, request);
            return connection;
        }
    }

    /// <summary>For whoever does not come over a line: one thing happens at a time.</summary>
    public T Ask<T>(Func<T> question)
    {
        lock (gate) return question();
    }

    /// <summary>A request that cannot be answered costs only itself.</summary>
    public void Receive(ServiceConnection connection, byte[] frame)
    {
        lock (gate)
        {
            try
            {
                connection.Player?.Receive(connection, frame);
            }
            catch (Exception exception)
            {
                Blame($"A request could not be answered: {exception}");
            }
        }
    }

    internal void Blame(string fault)
    {
        Faults.Add(fault);
        Tell(fault);
    }

    /// <summary>Lets every device start the game anew by itself.</summary>
    public void EndSessions()
    {
        lock (gate)
        {
            foreach (var player in players) player.EndSession();
        }
    }

    /// <summary>Ends every session, and tells the devices why.</summary>
    public void EndSessions(ServerStatusKind reason)
    {
        lock (gate)
        {
            foreach (var player in players.Where(player => player is { SessionId: not null, HasEnded: false })) player.EndSession(reason);
        }
    }

    /// <summary>Forgets the running sessions, as a service does that was started anew; the players stay.</summary>
    public void ForgetSessions()
    {
        foreach (var player in players)
            player.SessionId = null;
    }

    /// <summary>Everything that has to be there again when the service is opened the next time.</summary>
    public ServiceMemory Remember()
    {
        lock (gate)
        {
            var (devices, platformPlayers) = Accounts.Remember();
            return new()
            {
                Players = [.. players.Select(player => player.Remember())],
                Devices = devices,
                PlatformPlayers = platformPlayers,
                Shared = SharedModels?.Remember() ?? [],
                Records = Records.Remember(),
                Leaderboards = Leaderboards,
            };
        }
    }

    /// <summary>For a service that nobody has visited yet.</summary>
    public void Recall(ServiceMemory memory)
    {
        foreach (var player in memory.Players) players.Add(new(this, players.Count + 1, player));
        Accounts.Recall(memory, id => players.Single(player => player.PublicId == id));
        (SharedModels = new(this)).Recall(memory.Shared);
        foreach (var record in memory.Records) Records.Keep(record.Type, record.Id, record.Content);
        foreach (var (id, scores) in memory.Leaderboards) Leaderboards[id] = scores;
    }

    void CreateSession(ServiceConnection connection, BroxMessageReader request)
    {
        request.ReadString();
        request.ReadString();
        var deviceToken = request.ReadBytesCopy();
        if (Refusal is { } refusal)
        {
            connection.Answer(PlatformCommand.CreateSession, frame =>
            {
                frame.Write((byte)refusal.Status);
                if (refusal.Status != CreateSessionStatus.InternalServerError) frame.WriteRaw(new byte[18], 0, 18);
                frame.Write(refusal.Message);
            });
            return;
        }

        var player = Accounts.FindByDevice(deviceToken);
        var isNew = player is null;
        if (player is null)
        {
            players.Add(player = new(this, players.Count + 1));
            Accounts.SetDevice(deviceToken = player.DeviceToken, player);
        }
        player.BeginSession(connection, deviceToken);
        SharedModels.Forget(player);
        connection.Answer(PlatformCommand.CreateSession, frame =>
        {
            frame.Write((byte)(isNew ? CreateSessionStatus.DeviceTokenCreated : CreateSessionStatus.OK))
                .WriteRaw(player.SessionId!, 0, 18).Write(Now).Write(player.PublicId);
            if (isNew) frame.Write(player.DeviceToken);
            frame.Write("1.2.3").Write(ContentAddress).Write(new Dictionary<string, string> { ["Helpshift"] = "help-token" });
        });
    }

    /// <summary>The device is told why, and again if it asks for the session once more.</summary>
    internal void EndSession(byte[] sessionId, ServiceConnection connection, ServerStatusKind reason)
    {
        endings[Convert.ToHexString(sessionId)] = reason;
        connection.AnswerStatus(reason);
    }

    void ResumeSession(ServiceConnection connection, BroxMessageReader request)
    {
        var sessionId = request.ReadBytesCopy(18);
        var lastHandled = request.ReadInt64();
        if (endings.TryGetValue(Convert.ToHexString(sessionId), out var ending))
        {
            connection.AnswerStatus(ending);
            return;
        }
        var player = players.Find(player => player.SessionId?.AsSpan().SequenceEqual(sessionId) == true);
        if (player is { HasEnded: false })
            player.ResumeSession(connection, lastHandled);
        else
            connection.Answer(PlatformCommand.ResumeSession, frame => frame.Write((byte)(player is null ? ResumeSessionStatus.NotFound : ResumeSessionStatus.Failed)));
    }

    internal static byte[] Compress(byte[] frame)
    {
        using var packed = new MemoryStream();
        packed.Write([1, 1, 0, 0, 0, 0]);
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
            gzip.Write(frame);
        return packed.ToArray();
    }
}

/// <summary>One connection of a device, as the service holds it.</summary>
public sealed class ServiceConnection(Action<byte[]> send, Action close)
{
    public ServicePlayer? Player { get; internal set; }

    /// <summary>The device may still come back after the line has ended, or not.</summary>
    public bool HasEnded { get; internal set; }

    public void Send(byte[] frame) => send(frame);

    public void Close() => close();

    internal void AnswerStatus(ServerStatusKind kind) => Answer(PlatformCommand.ServerStatus, frame => frame.Write((byte)ServerStatusSeverity.Error).Write((byte)kind).Write(0L).Write(""));

    /// <summary>Sends a message outside the numbered stream.</summary>
    internal void Answer(PlatformCommand kind, Action<BroxMessageBuilder> writeBody)
    {
        using var frame = BroxMessageBuilder.CommandResponse(0);
        writeBody(frame.Write(kind));
        send(frame.BuildCopy());
    }
}
