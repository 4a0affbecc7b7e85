/*
 * Gives the game's commands the services they call while they run on the service. Some calls go to
 * objects made in the constructor; inbox, shared models, broker and moderation are answered here,
 * mostly by passing them to the GameService or pushing a message to the player. An instance
 * without a player serves the service itself, so members that push to the player cannot be used on
 * it. An inbox message is queued by Send, announced to the device, and taken out by GetPayload
 * when the command that asks for it runs.
 */
namespace Corvel.Service;

using System.Reflection;

/// <summary>What a player's commands reach on the service.</summary>
public sealed class ServicePlayerServices : ICommandExecutionContext2, IInboxService, ISharedModelService, IBrokerService, IModerationService
{
    readonly GameService service;
    readonly ServicePlayer? player;

    /// <summary>Whether the device takes messages already.</summary>
    bool isSubscribed;

    /// <summary>Without a player the services are those of the service itself.</summary>
    internal ServicePlayerServices(GameService service, ServicePlayer? player)
    {
        (this.service, this.player) = (service, player);
        // Discovery goes through a proxy that turns saved records into entries of the service's
        // Records.
        DiscoveryService = DiscoveryStore.Of(service);
        Log = new ServiceLog(service);
        AnalyticService = new ServiceAnalytics(service, player);
        LeaderboardService = new ServiceLeaderboards(service, player);
        // The service's own copy of a wallet asks nobody: the player's does.
        (IapService, WalletService) = player is null ? (Stub.Of<IIapService>(), Stub.Of<IWalletService>()) : (new ServiceStore(service, player), new ServiceWallet(service, player));
    }

    public ILoggingService Log { get; }
    public long Sequence { get; set; }
    public long Time { get; set; }
    public ILoggingService LoggingService => Log;
    public IAnalyticService AnalyticService { get; }
    public IContentService ContentService { get; } = Stub.Of<IContentService>();
    public IDiscoveryService DiscoveryService { get; }
    public IIapService IapService { get; }
    public IWalletService WalletService { get; }
    public ICommunicationService CommunicationService { get; } = Stub.Of<ICommunicationService>();
    public ILeaderboardService LeaderboardService { get; }
    public ISupportService? SupportService => null;
    public ISegmentationService? SegmentationService => null;
    public IInboxService InboxService => this;
    public ISharedModelService SharedModelService => this;
    public IBrokerService BrokerService => this;
    public IModerationService ModerationService => this;

    /// <summary>What the player has not read yet. It outlives the session.</summary>
    internal Queue<byte[]> Inbox { get; init; } = [];

    /// <summary>
    /// Each session has to subscribe anew; until it does, messages are queued without being
    /// announced.
    /// </summary>
    internal void BeginSession() => isSubscribed = false;

    /// <summary>What has come since the player was here last is there at once.</summary>
    void IInboxService.Subscribe()
    {
        isSubscribed = true;
        // Announcing takes nothing out of the queue, so a message that was announced in an earlier
        // session but not read is announced again.
        foreach (var payload in Inbox) Announce(payload);
    }

    /// <summary>
    /// The oldest message comes out first, the order in which they were announced. There must be
    /// one waiting: an empty queue throws.
    /// </summary>
    byte[] IInboxService.GetPayload() => Inbox.Dequeue();

    /// <summary>The player's device asks for the message's execution when it has it; then both copies execute it.</summary>
    public void Send(byte[] payload)
    {
        // The message is queued before it is announced, so that it is there when the device asks
        // for it.
        Inbox.Enqueue(payload);
        if (isSubscribed) Announce(payload);
    }

    void Announce(byte[] payload) => player!.Push(PlatformCommand.InboxMessage, message => message.Write(payload));

    public void Send(byte type, byte[] payload)
    {
        using var frame = BroxMessageBuilder.Package(1024 * 1024);
        // Type and payload become one array, since the inbox holds single arrays; the type comes
        // first.
        Send(frame.Write(type).Write(payload).BuildCopy());
    }

    /// <summary>
    /// The verdict is not returned to the caller but pushed as a message, which the request id ties
    /// to its question.
    /// </summary>
    public void CheckValue(ModerationValueType type, string value, string? language, long requestId) =>
        player!.Push(PlatformCommand.ModerationResponse, answer => answer.Write(requestId).Write((byte)type)
            .Write((byte)service.Moderate(requestId, value)));

    public void Execute(Guid id, Guid senderId, byte[] payload) => service.SharedModels.Execute(id, senderId, payload);

    public void CreateSharedModel(byte[] data) => service.SharedModels.Create(player!, data);

    public void LoadSharedModel(Guid id) => service.SharedModels.Load(player!, id);

    public void UnloadSharedModel(Guid id) => service.SharedModels.Unload(player!, id);

    public void Subscribe(Guid id) => service.SharedModels.Subscribe(player!, id, 0);

    /// <summary>
    /// The channel gets a fresh id, and the request id goes along; a plain Subscribe passes 0 in
    /// its place.
    /// </summary>
    public void CreateAndSubscribe(long requestId) => service.SharedModels.Subscribe(player!, Guid.NewGuid(), requestId);

    public void Unsubscribe(Guid id) => service.SharedModels.Unsubscribe(player!, id);

    /// <summary>
    /// Unlike its neighbours this one works without a player, so the service itself can publish.
    /// </summary>
    public void Publish(Guid id, Guid senderId, byte[] payload) => service.SharedModels.Publish(player, id, senderId, payload);

    public void Sync(Guid id, long from, long to) => service.SharedModels.Repeat(player!, id, from, to);

    /// <summary>
    /// The command type is dropped: subscribers get the same as from the call without it.
    /// </summary>
    public void Publish(Guid id, Guid senderId, byte commandType, byte[] payload) => Publish(id, senderId, payload);

    /// <summary>Keeps the records that players and groups save about themselves.</summary>
    public class DiscoveryStore : DispatchProxy
    {
        GameService service = null!;

        public static IDiscoveryService Of(GameService service)
        {
            // The proxy is created without constructor arguments, so the service is set right
            // after, before anyone can call the store.
            var store = Create<IDiscoveryService, DiscoveryStore>();
            ((DiscoveryStore)(object)store).service = service;
            return store;
        }

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            // Every call on the interface arrives here, and saving is the one that is supported.
            if (method!.Name != nameof(IDiscoveryService.SaveDiscoverable))
                throw new NotSupportedException(method.Name);
            // Id and record are counted from the end, so arguments before them do not matter. The
            // record is kept under the name of its runtime type, which a search has to ask for.
            var (id, record) = (arguments![^2]!.ToString()!, arguments[^1]!);
            service.Records.Keep(record.GetType().Name, id, service.Serializer.Serialize(record));
            return null;
        }
    }
}
