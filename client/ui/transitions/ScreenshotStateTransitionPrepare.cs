namespace Corvel;

/// <summary>Freezes the picture of a state as soon as the way to another one is being prepared.</summary>
public sealed class ScreenshotStateTransitionPrepare(string executingStateId) : DefaultStateTransition
{
    [Inject] TransitionManager _transitionManager = null!;
    [Inject] Transition _transition = null!;

    public override Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken) =>
        _transitionManager.InitializeTransitionAsync(null, null, _transition, screenshot: true);

    public override string ToString() => "ScreenshotOnPrepare from " + executingStateId;
}
