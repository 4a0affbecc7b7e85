namespace Orlend.Sdk.StateManagement;

/// <summary>
/// Brings what the player sees from one state to another. What it loads is its own affair: the machine keeps it as an
/// opaque presentation and hands it back.
/// </summary>
public interface IApplicationStateTransition
{
    Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken);

    Task<object?> LoadAsync(IApplicationState newState, CancellationToken cancellationToken, bool immediate);

    Task UnloadAsync(IApplicationState currentState, object? presentation, CancellationToken cancellationToken, bool immediate);

    Task<object?> SwitchAsync(
        IApplicationState oldState, IApplicationState newState, object? oldPresentation, CancellationToken cancellationToken, bool immediate);

    Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken);

    Task ExitTransitionAsync(object? presentation, CancellationToken cancellationToken);

    Task SwitchTransitionAsync(object? oldPresentation, object? newPresentation, CancellationToken cancellationToken);
}

public interface IApplicationStateTransitionFactory
{
    /// <summary>None stands for a change that nobody sees. The last exit of all has no state to go to.</summary>
    IApplicationStateTransition? GetTransition(IApplicationState? fromState, IApplicationState? toState);
}

/// <summary>A factory that wants to know the whole way before its steps are taken.</summary>
public interface IRoutingApplicationStateTransitionFactory : IApplicationStateTransitionFactory
{
    void BeginRouting(StateRouting routing, IReadOnlyList<RouteStep> steps);

    void EndRouting();
}
