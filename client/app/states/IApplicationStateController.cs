namespace Orlend.Sdk.StateManagement;

/// <summary>Runs one entered state, from its preparation to its end.</summary>
public interface IApplicationStateController
{
    Task PrepareAsync(IApplicationStateContext stateContext);

    Task InitializeAsync();

    Task FinalizeAsync();

    Task UnloadAsync();

    /// <summary>The data for a state that is entered from this one and was given none.</summary>
    object? GetDataForState(IApplicationState newState, StateRouting? routing);

    void StartState();
}

/// <summary>The controller of a container state; it must enter a state inside.</summary>
public interface IContainerController
{
    Task EnterNestedStateAsync();
}

public interface IApplicationStateControllerFactory
{
    /// <summary>None stands for a controller that does nothing.</summary>
    Task<IApplicationStateController?> GetControllerAsync(IApplicationState state, object? presentation);
}
