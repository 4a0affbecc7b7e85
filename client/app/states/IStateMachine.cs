namespace Orlend.Sdk.StateManagement;

public delegate void StateChangeDelegate(string fromStateId, string toStateId);

public delegate void TransitionDelegate(StateChangeType changeType, string fromStateId, string? toStateId);

/// <summary>Moves the application between its states; the current one is on top of a stack.</summary>
public interface IStateMachine
{
    event StateChangeDelegate EnterState;
    event StateChangeDelegate ExitState;
    event StateChangeDelegate RoutingCompleted;
    event TransitionDelegate TransitionStarting;
    event TransitionDelegate TransitionCompleted;

    /// <summary>True from the moment a change is asked for until all changes are done.</summary>
    bool ChangingState { get; }

    StateRouting? CurrentRouting { get; }

    ILoggingService LoggingService { get; set; }

    Task StartAsync(object? data);

    /// <summary>Begins to load a state ahead of its entry; false when that is under way already.</summary>
    Task<bool> StartPrepareAsync(string stateToPrepareId, CancellationToken cancellationToken);

    Task EnterAsync(string targetStateId);

    Task EnterAsync(string targetStateId, object? data);

    /// <summary>Leaves the current state and the containers below it; returns how many states were left.</summary>
    Task<int> ExitAsync();

    Task DismantleAsync();

    Task SwitchAsync(string targetStateId);

    Task SwitchAsync(string targetStateId, object? data);

    IApplicationState? FindState(string id);

    Task ChangeStateAsync(string targetStateId, StateChangeType changeType);

    Task ChangeStateAsync(string targetStateId, StateChangeType changeType, object? data);

    /// <summary>Enters a nested state and waits for the result that it returns.</summary>
    Task<object?> VisitAsync(string stateToVisitId, object? data, bool exitOnResult);

    Task<object?> WaitForResultAsync();

    Task<bool> OpenApplicationLinkAsync(string link);

    /// <summary>Goes to a path of states over the shortest defined way; false when there is none.</summary>
    Task<bool> GoToStateAsync(StateRouting routing);

    Task<bool> GoToStateAsync(StateRouting routing, object? data);

    IApplicationState? GetCurrentState();

    /// <summary>The active states, the current one first.</summary>
    IApplicationState[] GetStateStack();

    /// <summary>Cancelled when the machine is taken down.</summary>
    CancellationToken GetCancellationToken();

    IEnumerable<TransitionDefinition> GetTransitions();
}

public interface IStateMachineContainer
{
    IStateMachine GetStateMachine();
}
