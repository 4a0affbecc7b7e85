namespace Orlend.Sdk.StateManagement;

/// <summary>Does nothing but pass on the data that its own state was entered with.</summary>
public sealed class DefaultStateController : IApplicationStateController
{
    object? _data;

    public Task PrepareAsync(IApplicationStateContext stateContext)
    {
        _data = stateContext.Data;
        return Task.CompletedTask;
    }

    public Task InitializeAsync() => Task.CompletedTask;

    public Task FinalizeAsync() => Task.CompletedTask;

    public Task UnloadAsync() => Task.CompletedTask;

    public object? GetDataForState(IApplicationState newState, StateRouting? routing) => _data;

    public void StartState()
    {
    }
}
