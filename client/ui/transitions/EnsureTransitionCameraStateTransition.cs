namespace Corvel;

/// <summary>Shows or hides the frozen picture when its state is reached.</summary>
/// <param name="executeOnSwitch">When the state takes the place of another, instead of when it is entered on top of it.</param>
public sealed class EnsureTransitionCameraStateTransition(
    string executingStateId, bool transitionCameraVisibility, bool cleanUpTransitionRender, bool executeOnSwitch) : DefaultStateTransition
{
    [Inject] TransitionManager _transitionManager = null!;

    public override async Task<object?> SwitchAsync(
        IApplicationState oldState, IApplicationState newState, object? oldPresentation, CancellationToken cancellationToken, bool immediate)
    {
        if (executeOnSwitch) await ChangePictureAsync();
        return null;
    }

    public override Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken) =>
        executeOnSwitch ? Task.CompletedTask : ChangePictureAsync();

    public override string ToString() =>
        $"EnsureTCameraEnter {executingStateId} with visibility:{transitionCameraVisibility} OnSwitch?{executeOnSwitch}";

    async Task ChangePictureAsync()
    {
        await _transitionManager.ChangeCameraVisibilityAsync(transitionCameraVisibility);
        if (cleanUpTransitionRender) _transitionManager.CleanupTransitionRender();
    }
}
