namespace Brox.Sdk;

/// <summary>Keeps the shared models and numbers the commands sent to them.</summary>
public interface ISharedModelService
{
    void Execute(Guid id, Guid senderId, byte[] payload);

    void CreateSharedModel(byte[] data);

    void LoadSharedModel(Guid id);

    void UnloadSharedModel(Guid id);
}
