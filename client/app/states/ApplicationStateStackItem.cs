/*
 * Holds one entry of the state stack and carries a result from the state to the code that visits
 * it. Wait and ReturnAsync may come in either order, since whichever is first creates the shared
 * completion source. ReturnAsync or AbortVisit ends the visit, and _returning keeps a second
 * ending from completing the source again.
 */
namespace Orlend.Sdk.StateManagement;

/// <summary>One active state: its controller, what shows it, and the visit that may wait for its result.</summary>
public sealed class ApplicationStateStackItem : IApplicationStateContext
{
    readonly bool _exitStateOnResult;
    bool _returning;
    bool _waited;
    TaskCompletionSource<object?>? _completionSource;

    public ApplicationStateStackItem(
        IApplicationState state, object? presentation, IStateMachine stateMachine, object? data, StateRouting? routing, bool exitStateOnResult)
    {
        State = state;
        Presentation = presentation;
        StateMachine = stateMachine;
        Data = data;
        Routing = routing;
        _exitStateOnResult = exitStateOnResult;
    }

    public IApplicationState State { get; }

    public object? Presentation { get; }

    public IApplicationStateController? Controller { get; private set; }

    public IStateMachine StateMachine { get; }

    public object? Data { get; }

    public StateRouting? Routing { get; }

    public int Position { get; internal set; }

    public bool Container { get; private set; }

    /// <summary>The same state was entered again above, and has used its page for something else.</summary>
    public bool HasLostPage { get; internal set; }

    /// <summary>
    /// False until somebody waits, and false again once a return has begun, even while the exit is
    /// still running.
    /// </summary>
    public bool IsVisiting => _completionSource != null && !_returning;

    public void SetController(IApplicationStateController controller)
    {
        // Container follows the controller's type here, not State.Container, and stays false until
        // a controller is set.
        Controller = controller;
        Container = controller is IContainerController;
    }

    /// <summary>Waits for the state's result; one that was returned before anybody waited is kept for the first who does.</summary>
    public Task<object?> Wait()
    {
        if (_waited) throw new InvalidOperationException("Attempted to wait multiple times for state exit");
        _waited = true;
        // After an early return the source already holds the result, so this first waiter gets a
        // finished task.
        _completionSource ??= new();
        return _completionSource.Task;
    }

    public async Task ReturnAsync(object? resultData)
    {
        var type = State.GetType();
        if (_returning) throw new InvalidOperationException($"Attempt to return multiple times from {type}");
        if (!State.Nested)
            throw new InvalidOperationException($"Attempt to return from {type} which is not an INestedState");
        // Position 0 is the top of the stack; at 1, for example, another state lies above, and
        // ExitAsync would leave that one instead.
        if (Position != 0)
            throw new InvalidOperationException($"Attempt to return from {type} even though it is nested at level {Position}.");

        // Set before the exit is awaited, so that a second return, or an abort arriving meanwhile,
        // finds the visit already ending.
        _returning = true;
        // The exit comes before the result, so the waiting code goes on only after this state has
        // been left.
        if (_exitStateOnResult) await StateMachine.ExitAsync();
        _completionSource ??= new();
        _completionSource.SetResult(resultData);
    }

    public void AbortVisit()
    {
        if (!IsVisiting) return;
        _returning = true;
        // The waiter's await throws this exception instead of hanging; a later ReturnAsync is
        // refused because _returning is set.
        _completionSource!.SetException(new StateMachineDismantlingException());
    }

    public override string ToString() => $"Stack item for {State.GetType().FullName}, visiting: {IsVisiting}";
}
