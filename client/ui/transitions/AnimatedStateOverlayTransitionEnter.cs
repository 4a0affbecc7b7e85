namespace Corvel;

/// <summary>Covers the screen before its state is built.</summary>
public sealed class AnimatedStateOverlayTransitionEnter(string toStateId) : DefaultStateTransition
{
    [Inject] TransitionOverlayManager _transitionOverlayManager = null!;

    public override Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken) =>
        _transitionOverlayManager.CoverAsync(StateChangeType.Entry, "", newState.Id);

    public override string ToString() => "AnimatedEnter to " + toStateId;
}
