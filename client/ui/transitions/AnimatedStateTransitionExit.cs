namespace Corvel;

/// <summary>Freezes the picture of a state just before it is left.</summary>
public sealed class AnimatedStateTransitionExit(string executingStateId) : DefaultStateTransition
{
    [Inject] TransitionManager _transitionManager = null!;
    [Inject] Transition _transition = null!;

    public override Task ExitTransitionAsync(object? presentation, CancellationToken cancellationToken) =>
        _transitionManager.InitializeTransitionAsync(null, null, _transition, screenshot: true);

    public override string ToString() => "AnimatedExit from " + executingStateId;
}
