/*
 * Answers each step with an already finished task, so a subclass overrides only the steps in which
 * it has work to do. Loading and switching yield a null presentation, which lets another
 * transition in a CompoundStateTransition supply the one that counts.
 */
namespace Orlend.Sdk.StateManagement;

/// <summary>A change that shows nothing. Others take from it the steps in which they do nothing.</summary>
public class DefaultStateTransition : IApplicationStateTransition
{
    /// <summary>
    /// One finished task can be shared by all instances because its result never changes.
    /// </summary>
    static readonly Task<object?> NoPresentation = Task.FromResult<object?>(null);

    public virtual Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken) => Task.CompletedTask;

    public virtual Task<object?> LoadAsync(IApplicationState newState, CancellationToken cancellationToken, bool immediate) => NoPresentation;

    public virtual Task UnloadAsync(IApplicationState currentState, object? presentation, CancellationToken cancellationToken, bool immediate) =>
        Task.CompletedTask;

    /// <summary>
    /// The old presentation is not carried over; a subclass that wants to keep showing it must
    /// override this and return it.
    /// </summary>
    public virtual Task<object?> SwitchAsync(
        IApplicationState oldState, IApplicationState newState, object? oldPresentation, CancellationToken cancellationToken, bool immediate) =>
        NoPresentation;

    public virtual Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken) => Task.CompletedTask;

    public virtual Task ExitTransitionAsync(object? presentation, CancellationToken cancellationToken) => Task.CompletedTask;

    public virtual Task SwitchTransitionAsync(object? oldPresentation, object? newPresentation, CancellationToken cancellationToken) =>
        Task.CompletedTask;
}
