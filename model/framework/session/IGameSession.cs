namespace Brox.Sdk;

/// <summary>One player's running game as the game service drives it.</summary>
public interface IGameSession
{
    [Obsolete("Use LoadModel(ILoadModelDescription).")]
    byte[] LoadModel(string id, byte[] data);

    [Obsolete("Use ExecuteCommand(ICommandExecutionContext2, IModelCommand).")]
    void ExecuteCommand(ICommandExecutionContext context, long time, byte[] data);

    void Save(ISaveContext context);

    /// <summary>Takes over the content that was downloaded under the transaction id.</summary>
    void ConsumeContent(ICommandExecutionContext context, Guid transactionId, string definitionType, string path);

    /// <summary>The session itself where it offers the feature, else none.</summary>
    T? GetFeature<T>() where T : class;

    ISharedModelManager CreateSharedModelManager();
}

public interface IGameSession2 : IGameSession
{
    ILoadModelResult LoadModel(ILoadModelDescription description);
}

public interface IGameSession3 : IGameSession2
{
    Task ExecuteCommandAsync(ICommandExecutionContext2 context, ArraySegment<byte> data);
}
