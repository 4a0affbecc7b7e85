/*
 * Passes each step of a change to its transitions one after another, awaiting each before the next
 * begins. Preparing, loading, entering and switching go in the order of Add, while unloading and
 * the exit transition go backwards, so what was built last is taken down first. The machine keeps
 * a single presentation for the whole group, and each transition gets that one back in later
 * steps, whether or not it loaded it.
 */
namespace Orlend.Sdk.StateManagement;

/// <summary>Several transitions that the machine sees as one. On the way out they run the other way round.</summary>
public sealed class CompoundStateTransition : IApplicationStateTransition
{
    readonly List<IApplicationStateTransition> _transitions = [];

    public void Add(IApplicationStateTransition transition)
    {
        // Refused here, a null shows up at the faulty Add rather than in the middle of a state
        // change.
        ArgumentNullException.ThrowIfNull(transition);
        _transitions.Add(transition);
    }

    public Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken) =>
        RunAsync(transition => transition.PrepareAsync(newState, cancellationToken));

    public Task<object?> LoadAsync(IApplicationState newState, CancellationToken cancellationToken, bool immediate) =>
        PresentAsync(transition => transition.LoadAsync(newState, cancellationToken, immediate));

    public Task UnloadAsync(IApplicationState currentState, object? presentation, CancellationToken cancellationToken, bool immediate) =>
        RunBackwardsAsync(transition => transition.UnloadAsync(currentState, presentation, cancellationToken, immediate));

    public Task<object?> SwitchAsync(
        IApplicationState oldState, IApplicationState newState, object? oldPresentation, CancellationToken cancellationToken, bool immediate) =>
        PresentAsync(transition => transition.SwitchAsync(oldState, newState, oldPresentation, cancellationToken, immediate));

    public Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken) =>
        RunAsync(transition => transition.EnterTransitionAsync(presentation, cancellationToken));

    public Task ExitTransitionAsync(object? presentation, CancellationToken cancellationToken) =>
        RunBackwardsAsync(transition => transition.ExitTransitionAsync(presentation, cancellationToken));

    public Task SwitchTransitionAsync(object? oldPresentation, object? newPresentation, CancellationToken cancellationToken) =>
        RunAsync(transition => transition.SwitchTransitionAsync(oldPresentation, newPresentation, cancellationToken));

    async Task RunAsync(Func<IApplicationStateTransition, Task> step)
    {
        // An exception ends the loop, so the transitions after the failing one don't run this
        // step.
        foreach (var transition in _transitions) await step(transition);
    }

    async Task RunBackwardsAsync(Func<IApplicationStateTransition, Task> step)
    {
        // With A, B and C added in that order, C runs first, then B, then A.
        for (var i = _transitions.Count - 1; i >= 0; i--) await step(_transitions[i]);
    }

    /// <summary>The first presentation counts, but everybody loads.</summary>
    async Task<object?> PresentAsync(Func<IApplicationStateTransition, Task<object?>> load)
    {
        object? presentation = null;
        foreach (var transition in _transitions)
        {
            var loaded = await load(transition);
            // If A loads null, B a page and C a scene, the page is returned: null doesn't count,
            // and C's scene can't replace it. The order of Add therefore decides which
            // presentation the machine sees.
            presentation ??= loaded;
        }
        // Stays null when there are no transitions or none of them loaded anything.
        return presentation;
    }
}
