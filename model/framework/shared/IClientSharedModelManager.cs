namespace Orlend.Sdk.ModelFramework;

/// <summary>The shared models of a session as the screens use them.</summary>
public interface IClientSharedModelManager
{
    void RegisterOnSharedCommandExecuted(SharedModel sharedModel, SharedCommandExecutedDelegate onExecuted);

    void UnregisterOnSharedCommandExecuted(SharedModel sharedModel, SharedCommandExecutedDelegate onExecuted);

    bool IsLoaded(Guid id);
}
