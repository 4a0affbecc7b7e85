namespace Corvel;

/// <summary>Plays the prepared effect when its state is reached, unless the way leads on.</summary>
public sealed class AnimatedStateTransitionEnter(string executingStateId) : DefaultStateTransition
{
    [Inject] TransitionManager _transitionManager = null!;
    [Inject] Transition _transition = null!;

    IApplicationState? _toEnterState;

    public override Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken)
    {
        _toEnterState = newState;
        return Task.CompletedTask;
    }

    public override Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken)
    {
        var final = _transitionManager.GetCurrentTransitionFinalStateId();
        return final == "" || final == executingStateId
            ? _transitionManager.StartTransitionAsync(_transition, _toEnterState, screenshot: false)
            : Task.CompletedTask;
    }

    public override string ToString() => "AnimatedEnter to " + executingStateId;
}
