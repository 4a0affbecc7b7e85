/*
 * Ties a state and its transition to the task preparing them; Dispose only gives up the
 * cancellation registration, and neither cancels nor awaits that task.
 */
namespace Orlend.Sdk.StateManagement;

/// <summary>A transition that is being prepared ahead of its change.</summary>
sealed class ApplicationStatePreparation(
    IApplicationState state, IApplicationStateTransition transition, Task preparationTask, CancellationTokenRegistration registration)
    : IDisposable
{
    public IApplicationState State { get; } = state;

    public IApplicationStateTransition Transition { get; } = transition;

    public Task PreparationTask { get; } = preparationTask;

    public void Dispose() => registration.Dispose();
}
