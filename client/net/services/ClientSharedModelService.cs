namespace Orlend.Sdk.Pipeline;

/// <summary>Online the game service keeps shared models itself; offline the transport listens here and answers.</summary>
public class ClientSharedModelService(IStorageService storageService, ILoggingService log) : ISharedModelService
{
    public event Action<Guid, byte[]>? OnPublish;
    public event Action<Guid, byte[]>? OnLoadSharedModel;
    public event Action<Guid>? OnUnsubscribe;

    public void CreateSharedModel(byte[] data)
    {
        log.Trace(() => "CreateSharedModel");
        OnLoadSharedModel?.Invoke(Guid.NewGuid(), data);
    }

    public void LoadSharedModel(Guid id)
    {
        log.Trace(() => $"LoadSharedModel {id}");
        OnLoadSharedModel?.Invoke(id, Read(id));
    }

    public void UnloadSharedModel(Guid id)
    {
        log.Trace(() => $"UnloadSharedModel {id}");
        OnUnsubscribe?.Invoke(id);
    }

    public void Execute(Guid id, Guid senderId, byte[] payload)
    {
        log.Trace(() => $"Publish {id}");
        if (OnPublish is not { } listeners) return;
        using var frame = BroxMessageBuilder.Command();
        listeners(id, frame.Write(PlatformCommand.SharedCommand).Write(id).Write(senderId).Write(payload).BuildCopy());
    }

    /// <summary>Empty for what cannot be read, as the game service answers for a model that is gone. The file stays where it is.</summary>
    byte[] Read(Guid id)
    {
        try
        {
            return storageService.LoadModel(id.ToString());
        }
        catch (Exception exception)
        {
            log.Error(() => $"The shared model {id} cannot be read: {exception}");
            return [];
        }
    }
}
