/*
 * Moves the camera out to the bounds of the visible background tiles, then back to the avatar, and
 * only after both completes the step.
 */
namespace Corvel.UI.Adventure;

/// <summary>A look over the whole land, and back to the player.</summary>
public sealed class CameraZoomInExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    const float ScrollDuration = 2;

    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        var eye = context.TilemapCameraMovement;
        // Read before the first move, which fits the view to the land; the way back needs the old
        // zoom.
        var sizeBefore = eye.Camera.OrthographicSize;
        await eye.AnimateToBoundsAsync(context.BackgroundTileVisualizer.GetVisibleTileBounds(), token);
        await eye.AnimateToPositionAsync(context.PlayerController.AvatarPosition, sizeBefore, ScrollDuration, token);
        context.CampaignController.CompleteClientOnlyStep(targetNode.Id);
        return StepExecutionResult.Executed;
    }
}
