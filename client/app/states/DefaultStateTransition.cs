namespace Orlend.Sdk.StateManagement;

/// <summary>A change that shows nothing.</summary>
public sealed class DefaultStateTransition : IApplicationStateTransition
{
    static readonly Task<object?> NoPresentation = Task.FromResult<object?>(null);

    public Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken) => Task.CompletedTask;

    public Task<object?> LoadAsync(IApplicationState newState, CancellationToken cancellationToken, bool immediate) => NoPresentation;

    public Task UnloadAsync(IApplicationState currentState, object? presentation, CancellationToken cancellationToken, bool immediate) =>
        Task.CompletedTask;

    public Task<object?> SwitchAsync(
        IApplicationState oldState, IApplicationState newState, object? oldPresentation, CancellationToken cancellationToken, bool immediate) =>
        NoPresentation;

    public Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken) => Task.CompletedTask;

    public Task ExitTransitionAsync(object? presentation, CancellationToken cancellationToken) => Task.CompletedTask;

    public Task SwitchTransitionAsync(object? oldPresentation, object? newPresentation, CancellationToken cancellationToken) =>
        Task.CompletedTask;
}
