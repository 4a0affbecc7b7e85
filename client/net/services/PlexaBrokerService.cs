/*
 * Turns the calls of commands into events and answers none of them itself: a listener gets a
 * channel id with a request number, the bytes of a model, or a finished frame. Without a listener
 * a call leaves only a trace line. No method returns a result, so whatever comes of a call has to
 * reach the caller by way of the listener.
 */
namespace Orlend.Sdk.Pipeline;

/// <summary>Online the game service runs the channels between players; offline the transport listens here and answers.</summary>
public sealed class PlexaBrokerService(IStorageService storage) : IBrokerService
{
    static readonly ILog Log = LogManager.GetLogger<PlexaBrokerService>();

    public event Action<Guid, byte[]>? OnPublish;
    public event Action<Guid, byte[]>? OnLoadSharedModel;
    public event Action<Guid, long>? OnSubscribe;
    public event Action<Guid>? OnUnsubscribe;

    public void CreateAndSubscribe(long requestId)
    {
        Log.Trace(() => "CreateAndSubscribe");
        OnSubscribe?.Invoke(Guid.NewGuid(), requestId);
    }

    public void Subscribe(Guid id)
    {
        Log.Trace(() => $"Subscribe {id}");
        // A plain subscription has no request to answer, so 0 goes out in place of a number.
        OnSubscribe?.Invoke(id, 0);
    }

    public void Unsubscribe(Guid id)
    {
        Log.Trace(() => $"Unsubscribe {id}");
        OnUnsubscribe?.Invoke(id);
    }

    public void Publish(Guid id, Guid senderId, byte[] payload) => Publish(id, senderId, (byte)PlatformCommand.SharedMessage, payload);

    public void Publish(Guid id, Guid senderId, byte commandType, byte[] payload)
    {
        Log.Trace(() => $"Publish {id}");
        using var frame = BroxMessageBuilder.Command();
        // PlexaOfflineTransport reads type, channel, sender and payload back in this order, so
        // both must change together. The bytes are copied because the builder is disposed on
        // return.
        OnPublish?.Invoke(id, frame.Write(commandType).Write(id).Write(senderId).Write(payload).BuildCopy());
    }

    public void Sync(Guid id, long from, long to) => Log.Trace(() => $"Sync {id} {from} {to}");

    public void CreateSharedModel(byte[] data)
    {
        Log.Trace(() => "CreateSharedModel");
        OnLoadSharedModel?.Invoke(Guid.NewGuid(), data);
    }

    public void LoadSharedModel(Guid id)
    {
        Log.Trace(() => $"LoadSharedModel {id}");
        // Storage is read only if somebody listens, since ?. skips the arguments as well.
        OnLoadSharedModel?.Invoke(id, storage.LoadModel(id.ToString()));
    }

    public void UnloadSharedModel(Guid id)
    {
        Log.Trace(() => $"UnloadSharedModel {id}");
        // Raises the same event as Unsubscribe, so a listener cannot tell a model from a channel.
        OnUnsubscribe?.Invoke(id);
    }
}
