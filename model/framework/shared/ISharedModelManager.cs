namespace Brox.Sdk;

/// <summary>The shared models of a session as the game service drives them.</summary>
public interface ISharedModelManager
{
    void LoadModel(Guid id, byte[] data);

    bool Authorize(Guid id, ICommandExecutionContext context);

    void ExecuteCommand(Guid brokerId, Guid senderId, byte[] data, ICommandExecutionContext context);

    byte[] GetData(Guid id);

    T GetModel<T>(Guid id) where T : SharedModel;

    void UnloadModel(Guid id);
}

public interface ISharedModelManager2 : ISharedModelManager
{
    ILoadSharedModelResult LoadModel(ILoadSharedModelDescription description);

    Task ExecuteCommandAsync(Guid brokerId, Guid senderId, ICommandExecutionContext2 context, ArraySegment<byte> data);
}

/// <summary>The bytes of a shared model, and the sequence number at which they were taken.</summary>
public interface ILoadSharedModelDescription
{
    string Id { get; }

    long Sequence { get; }

    ArraySegment<byte> Data { get; }
}

public interface ILoadSharedModelResult
{
    ArraySegment<byte> Data { get; }
}

/// <summary>Tells the game service which shared models a session holds.</summary>
public interface ISharedModelViewInfo
{
    Guid Id { get; }

    long Sequence { get; }
}
