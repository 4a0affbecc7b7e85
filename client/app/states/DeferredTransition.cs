/*
 * Keeps a transition with the presentations and token it will need, so that its visible step can
 * be started later by RunAsync. Nothing runs on creation, and the token is the one given then, so
 * cancelling it in the meantime still reaches the step.
 */
namespace Orlend.Sdk.StateManagement;

/// <summary>The visible part of entering a container; it waits until a state inside the container is shown.</summary>
sealed class DeferredTransition
{
    readonly IApplicationStateTransition _transition;
    readonly object? _oldPresentation;
    readonly object? _newPresentation;
    readonly CancellationToken _cancellationToken;

    DeferredTransition(
        IApplicationStateTransition transition, object? oldPresentation, object? newPresentation, CancellationToken cancellationToken)
    {
        _transition = transition;
        _oldPresentation = oldPresentation;
        _newPresentation = newPresentation;
        _cancellationToken = cancellationToken;
    }

    public static DeferredTransition Create(
        IApplicationStateTransition transition, object? oldPresentation, object? newPresentation, CancellationToken cancellationToken) =>
        new(transition, oldPresentation, newPresentation, cancellationToken);

    /// <summary>
    /// Passing null as the old presentation is what marks this as an entry.
    /// </summary>
    public static DeferredTransition CreateEnter(
        IApplicationStateTransition transition, object? newPresentation, CancellationToken cancellationToken) =>
        new(transition, null, newPresentation, cancellationToken);

    /// <summary>
    /// The old presentation alone decides: null plays the enter step, anything else the switch
    /// step. Create with a null old presentation therefore also plays an entry.
    /// </summary>
    public Task RunAsync() => _oldPresentation is null
        ? _transition.EnterTransitionAsync(_newPresentation, _cancellationToken)
        : _transition.SwitchTransitionAsync(_oldPresentation, _newPresentation, _cancellationToken);
}
