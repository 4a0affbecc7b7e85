namespace Corvel;

/// <summary>Covers the screen when its state is left, unless the way leads on through several others.</summary>
public sealed class AnimatedStateOverlayTransitionExit(string fromStateId) : DefaultStateTransition
{
    [Inject] TransitionOverlayManager _transitionOverlay = null!;
    [Inject] IStateMachine _stateMachine = null!;

    public override Task ExitTransitionAsync(object? presentation, CancellationToken cancellationToken) =>
        _stateMachine.CurrentRouting is { RoutePath.Count: > 1 }
            ? Task.CompletedTask
            : _transitionOverlay.CoverAsync(StateChangeType.Exit, fromStateId, "");

    public override string ToString() => "AnimatedExit from " + fromStateId;
}
