/*
 * Keeps one player's side of the service: a copy of the game, the saved models it starts from, and
 * a numbered exchange of messages that survives a lost connection. BeginSession starts the game
 * and both numberings anew, while ResumeSession attaches another connection and repeats what the
 * device has not confirmed. Frames enter at Receive, which drops repeats and hands commands to
 * Execute and other counted requests to Answer. Replies to these leave through Push, which keeps
 * them until they are confirmed. Execute runs a command on the copy here, and Compare holds the
 * result against the state noted for the device.
 */
namespace Corvel.Service;

using System.Security.Cryptography;
using System.Text;

/// <summary>A player on the service: the service's own copy of the game, and what was said and heard in the session.</summary>
public sealed class ServicePlayer : ISaveContext
{
    readonly GameService service;
    /// <summary>
    /// The models by id, as last saved. The running game may be ahead of them until its Save is
    /// called.
    /// </summary>
    readonly Dictionary<string, byte[]> saved;
    /// <summary>
    /// Pushed messages by number, until the device confirms them. Repeating and forgetting both
    /// rely on the ascending order.
    /// </summary>
    readonly SortedDictionary<long, byte[]> unacknowledged = [];
    ServiceConnection? connection;
    byte[] device = [];
    /// <summary>
    /// The documents that the present game has consumed. StartGame clears them, since a new game
    /// has consumed none.
    /// </summary>
    readonly HashSet<string> documents = [];
    GameManager? game;
    bool hasSignedIn;
    long sentBytes;
    /// <summary>
    /// Null until the first counted request of a session, which may therefore have any number.
    /// </summary>
    long? lastReceived;
    long lastSent;

    /// <param name="known">What the service remembers of the player from an earlier run.</param>
    internal ServicePlayer(GameService service, int number, ServiceMemory.Player? known = null)
    {
        this.service = service;
        // The number becomes the first eight hexadecimal digits of the id: player 26 gets one that
        // begins with 0000001a.
        PublicId = new(number, 0, 0, new byte[8]);
        // By chance, so that no other run of the service takes one player for another.
        DeviceToken = known?.DeviceToken ?? RandomNumberGenerator.GetBytes(16);
        // This is the remembered dictionary itself, not a copy, so later saves change it too.
        saved = known?.Models ?? [];
        Services = new(service, this) { Inbox = new(known?.Inbox ?? []) };
        ((ServiceWallet)Services.WalletService).WalletId = known?.Wallet ?? Guid.Empty;
    }

    public Guid PublicId { get; }

    public byte[] DeviceToken { get; }

    public byte[]? SessionId { get; internal set; }
    internal bool HasEnded { get; private set; }

    /// <summary>As the player left it, if they have not come yet.</summary>
    public GameManager Game => game ?? StartGame();

    /// <summary>
    /// A missing connection counts as not being here, as does one that has ended.
    /// </summary>
    public bool IsHere => !HasEnded && connection is { HasEnded: false };
    internal ServicePlayerServices Services { get; }

    /// <summary>The device's state after each of its commands, noted by who compares the two.</summary>
    public Dictionary<long, byte[]> StatesOnDevice { get; } = [];

    /// <summary>How many commands had the same effect on both sides, or were found to differ.</summary>
    public int ComparedCommands { get; private set; }

    /// <summary>What the store was told about the player's purchases.</summary>
    public List<string> StoreReports { get; } = [];

    /// <summary>The kinds of all requests that counted, in order.</summary>
    public List<PlatformCommand> Requests { get; } = [];

    public ILoggingService LoggingService => Services.Log;

    public void SaveModel(byte[] data) => SaveModel("", data);

    public void SaveModel(string id, byte[] data) => saved[id] = data;

    internal ServiceMemory.Player Remember()
    {
        // Saving calls back into SaveModel and so brings the models up to date. Without a running
        // game the models stay as they were recalled.
        game?.Save(this);
        return new(DeviceToken, Services.WalletService.WalletId, saved, [.. Services.Inbox]);
    }

    // --- Sessions ---

    /// <summary>A session on another device ends: two would change the same game.</summary>
    internal void BeginSession(ServiceConnection connection, byte[] device)
    {
        // The devices are compared before the field below is overwritten, and the old session id
        // and connection are still needed to end that session. The same device coming back just
        // replaces its own session.
        if (SessionId is not null && !HasEnded && !this.device.AsSpan().SequenceEqual(device))
            service.EndSession(SessionId, this.connection!, ServerStatusKind.AnotherConnection);
        this.device = device;
        // StartGame loads from the saved models, so without this save the progress since the last
        // one would be lost.
        game?.Save(this);
        StartGame();
        Services.BeginSession();
        SessionId = Guid.NewGuid().ToByteArray().Concat(new byte[2]).ToArray();
        (HasEnded, hasSignedIn, sentBytes, lastReceived) = (false, false, 0, null);
        // The new session numbers its messages from 1 again, so those left from the old one must
        // go or they would be repeated under numbers that now mean something else.
        lastSent = 0;
        unacknowledged.Clear();
        StatesOnDevice.Clear();
        Attach(connection);
    }

    internal void ResumeSession(ServiceConnection connection, long lastHandled)
    {
        Attach(connection);
        // What the device has handled goes first, and only the rest is repeated: with 9 messages
        // sent and 6 handled, it gets 7, 8 and 9 again, in that order. The answer before them
        // tells how far its own requests have come, so that it can do likewise.
        Forget(lastHandled);
        connection.Answer(PlatformCommand.ResumeSession, frame => frame.Write((byte)ResumeSessionStatus.OK).Write(lastReceived ?? 0));
        foreach (var frame in unacknowledged.Values)
            connection.Send(frame);
    }

    /// <summary>The device will ask for the session once more, and hear that it is over.</summary>
    internal void EndSession()
    {
        HasEnded = true;
        connection?.Close();
    }

    internal void EndSession(ServerStatusKind reason)
    {
        // This needs a session that has begun, for it uses both the session id and the connection.
        HasEnded = true;
        service.EndSession(SessionId!, connection!, reason);
    }

    /// <summary>Sends a message that arrives whatever happens to the connection.</summary>
    public void Push(PlatformCommand kind, Action<BroxMessageBuilder> writeBody)
    {
        // The builder gets the number before the body is written, so the body must not push a
        // message itself: that one would be given the same number.
        using var builder = BroxMessageBuilder.CommandResponse(lastSent + 1);
        writeBody(builder.Write(kind));
        // A message that cannot be written takes no number.
        var frame = unacknowledged[++lastSent] = builder.BuildCopy();
        // Without a connection the message just waits among the unacknowledged ones until the
        // session is resumed.
        connection?.Send(frame);
    }

    void Attach(ServiceConnection connection)
    {
        // From here on Receive takes frames from this connection alone.
        this.connection = connection;
        connection.Player = this;
    }

    void Forget(long upTo)
    {
        // The keys ascend, so the first one above the limit ends the search: of 3, 4 and 5, a
        // limit of 4 leaves 5. They are copied first because the loop removes from the dictionary
        // they come from.
        foreach (var sequence in unacknowledged.Keys.TakeWhile(sequence => sequence <= upTo).ToArray())
            unacknowledged.Remove(sequence);
    }

    // --- Requests ---

    internal void Receive(ServiceConnection from, byte[] frame)
    {
        // A connection that has been replaced may still deliver frames; they must not reach the
        // game.
        if (from != connection) return;
        var reader = new BroxMessageReader(frame);
        var kind = (PlatformCommand)reader.ReadByte();
        // These kinds are read without a sequence and a time, so they return before the counting
        // below and do not appear in Requests.
        switch (kind)
        {
            case PlatformCommand.Heartbeat: from.Answer(kind, _ => { }); return;
            case PlatformCommand.LastReceivedMessageSequence: Forget(reader.ReadInt64()); return;
            case PlatformCommand.AccountEnableV3: Enable(reader); return;
            case PlatformCommand.AccountRestore or PlatformCommand.AccountOverwrite: ChooseGame(kind, reader.ReadGuid()); return;
        }

        var (sequence, time) = (reader.ReadInt64(), reader.ReadInt64());
        // A request that was handled already is dropped without a new answer, since the earlier
        // one is repeated on resuming until it is confirmed. The comparison with null is false,
        // which lets the first request through.
        if (sequence <= lastReceived) return;
        // A gap is reported but does not stop the request: after 5, number 8 is blamed, handled,
        // and becomes the last received.
        if (lastReceived != null && sequence != lastReceived + 1)
            service.Blame($"Request {sequence} came after {lastReceived}.");
        lastReceived = sequence;
        Requests.Add(kind);
        if (kind == PlatformCommand.ModelCommand)
            Execute(sequence, time, reader.ReadBytesCopy());
        else
            Push(PlatformCommand.CommandAcknowledgement, answer => Answer(kind, reader, answer.Write(sequence).Write(time)));
    }

    void Enable(BroxMessageReader request)
    {
        // The byte is read only to reach the string behind it.
        request.ReadByte();
        var (isLinked, restoreToken, owner) = service.Accounts.Enable(this, request.ReadString());
        Push(PlatformCommand.AccountEnableV3, answer =>
        {
            answer.Write(isLinked);
            // An empty token means that there is nothing to restore, and then neither token nor
            // owner is written.
            if (restoreToken != Guid.Empty) answer.Write(restoreToken).Write(owner);
        });
    }

    /// <summary>Who gets another game has to begin anew with it.</summary>
    void ChooseGame(PlatformCommand kind, Guid restoreToken)
    {
        var isRestored = kind == PlatformCommand.AccountRestore && service.Accounts.Restore(this, restoreToken, device);
        Push(kind, answer => answer.Write(isRestored || (kind == PlatformCommand.AccountOverwrite && service.Accounts.Overwrite(this, restoreToken))));
        // The session ends only after the answer has been pushed. Overwriting keeps the player's
        // present game, so the session goes on.
        if (isRestored) EndSession(ServerStatusKind.AccountRestore);
    }

    /// <summary>
    /// The command runs with the time of the device's request and a sequence one lower, so request
    /// 8 runs with 7. One that throws is blamed and answered with CommandFailed; it is neither
    /// compared nor acknowledged as done.
    /// </summary>
    void Execute(long sequence, long time, byte[] command)
    {
        (Services.Time, Services.Sequence) = (time, sequence - 1);
        try
        {
            Game.ModelManager.ExecuteCommand(Services, command, allowTrusted: false);
        }
        catch (Exception exception)
        {
            service.Blame($"Command {sequence} failed on the service: {exception}");
            Push(PlatformCommand.CommandFailed, answer => answer.Write(sequence).Write(time).Write(exception.Message));
            return;
        }
        // Said once in a session, after its first command that succeeds; sentBytes holds the
        // content sent until then.
        if (!hasSignedIn)
            service.Tell($"{service.NameOf(this)} has signed in, {(sentBytes == 0 ? "with the content that was there" : $"after {sentBytes / 1024.0 / 1024:0.0} MB of content")}.");
        hasSignedIn = true;
        Compare(sequence, command);
        Push(PlatformCommand.CommandAcknowledgement, answer => answer.Write(sequence).Write(time));
    }

    void Compare(long sequence, byte[] command)
    {
        // Only commands whose state on the device was noted are compared. Taking the state out
        // keeps the dictionary from growing.
        if (!StatesOnDevice.Remove(sequence, out var onDevice)) return;
        ComparedCommands++;
        var onService = service.StateOf(Game);
        var common = onDevice.AsSpan().CommonPrefixLength(onService);
        // Both lengths have to match the common part: states of 100 and 120 bytes that agree in
        // the first 100 still differ.
        if (common == onDevice.Length && common == onService.Length) return;
        service.Blame($"The copies differ after command {sequence}, {service.Serializer.ExtractType(command).Name}: "
            + $"the device has ...{Around(onDevice, common)}, the service has ...{Around(onService, common)}");
    }

    /// <summary>
    /// Adds to an acknowledgement that already carries the sequence and time. The reads must follow
    /// the order of the request's fields, also where a value is not used. A kind without a case is
    /// merely acknowledged.
    /// </summary>
    void Answer(PlatformCommand kind, BroxMessageReader request, BroxMessageBuilder answer)
    {
        switch (kind)
        {
            case PlatformCommand.LoadModel:
                var id = request.ReadString();
                // When the service believes in caches, a private model is answered without any
                // data.
                if (id != "" && service.BelievesInCaches) break;
                // The saved bytes may be behind the running game, and they are what is loaded and
                // sent below.
                Game.Save(this);
                if (id != "")
                    Game.LoadModel(new LoadModelDescription { Id = id, Type = ModelType.Private, Data = saved[id] });
                answer.Write(saved[id]);
                break;
            case PlatformCommand.LoadContent or PlatformCommand.LoadContentClientOnly:
                SendContent(kind, request, answer);
                break;
            case PlatformCommand.ClientAnalytics:
                while (request.HasMoreData)
                {
                    if (request.ReadBytesCopy() is { Length: > 0 } package)
                        service.Reports.Add(service.NameOf(this), package);
                }
                break;
            case PlatformCommand.NotificationRegister:
                request.ReadGuid();
                service.Reports.Add(service.NameOf(this), "notifications", "NotificationRegister", new { Handle = request.ReadString() });
                break;
            case PlatformCommand.DiscoverV4:
                request.ReadGuid();
                foreach (var record in service.Records.Search(request.ReadString(), request.ReadString(), request.ReadBytesCopy()))
                    answer.Write(record);
                break;
            case PlatformCommand.GetDiscoverableV3:
                request.ReadGuid();
                var idsType = request.ReadString();
                foreach (var recordId in request.ReadStringArray())
                {
                    // Unknown ids are left out and not marked: three ids of which one is unknown
                    // give two records.
                    if (service.Records.Find(idsType, recordId) is { } record) answer.Write(record);
                }
                break;
        }
    }

    /// <summary>Of a document that the device holds already only the checksum travels. Where nobody has written one, it is a checksum that no device has.</summary>
    void SendContent(PlatformCommand kind, BroxMessageReader request, BroxMessageBuilder answer)
    {
        request.ReadGuid();
        var (type, path) = (request.ReadString(), request.ReadString());
        // A linked document is answered with its address alone, even if the service has the
        // document as well.
        if (service.Links.TryGetValue(path, out var address))
        {
            answer.Write(1).Write(true).Write(Array.Empty<byte>()).Write(address);
            return;
        }
        if (!service.Documents.TryGetValue(path, out var document))
        {
            service.Tell($"{service.NameOf(this)} asks for the document {path}, which is not there.");
            answer.Write(1).Write(false).Write(new byte[MD5.HashSizeInBytes]).Write(Array.Empty<byte>());
            return;
        }
        // The game here consumes a document once, however often it is asked for. A request for the
        // client only does not touch the game.
        if (kind == PlatformCommand.LoadContent && documents.Add(path))
            Game.ContentManager.ConsumeContent(document, type, path);
        var checksum = MD5.HashData(document);
        // The request ends with a count and that many checksums of what the device holds. If one
        // matches, the body stays empty and nothing is added to sentBytes.
        var isHeld = Enumerable.Range(0, request.ReadInt32()).Select(_ => request.ReadBytesCopy()).ToList().Exists(held => held.AsSpan().SequenceEqual(checksum));
        if (!isHeld) sentBytes += document.Length;
        answer.Write(1).Write(false).Write(checksum).Write(isHeld ? [] : document);
    }

    /// <summary>
    /// Replaces the running game by one loaded from the saved models, so a caller that wants to
    /// keep the present state saves it first. A player without a saved primary model starts from
    /// empty data.
    /// </summary>
    GameManager StartGame()
    {
        game = (GameManager)service.Game.CreateSession(new ServiceSessionContext(PublicId, Services.Log));
        game.LoadModel(new LoadModelDescription { Type = ModelType.Primary, Data = saved.GetValueOrDefault("", []) });
        game.CreateSharedModelManager();
        documents.Clear();
        return game;
    }

    /// <summary>
    /// Shows up to 120 bytes, beginning 60 before the position and cut at both ends: in a state of
    /// 250 bytes, position 230 gives the 80 bytes from 170 on, and position 10 gives the first 120.
    /// </summary>
    static string Around(byte[] state, int position) =>
        Encoding.UTF8.GetString(state.AsSpan(Math.Max(0, position - 60), Math.Min(120, state.Length - Math.Max(0, position - 60))));
}

/// <summary>Tells the rules that they run on the service.</summary>
public sealed class ServiceSessionContext : ICreateSessionContext
{
    public ServiceSessionContext(Guid publicId, ILoggingService log)
    {
        Identification = new() { PublicId = publicId };
        var services = new CommandPipelineServiceProvider();
        services.AddService(typeof(ILoggingService), log);
        Services = services;
    }

    public IdentificationDescriptor Identification { get; }
    public HostingDescriptor Hosting { get; } = new() { CurrentVersion = "1.2.3" };
    public ConnectionDescriptor? Connection => null;
    public IServiceProvider Services { get; }
}
