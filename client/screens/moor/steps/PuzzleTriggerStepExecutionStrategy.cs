/*
 * Records how the puzzles stand, runs the trigger command, and then plays the difference: first
 * the lever itself, then the levers that have become movable or stuck, then the gates and bridges
 * that stand otherwise. The model has changed before the first animation, so a cancellation cuts
 * short only the show. ShowAsync settles the order within a group, and MoveAsync animates one
 * thing and then updates its picture.
 */
namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>
/// Moves a lever and shows everything that moves with it: what is in the picture all at once, and the rest one after another,
/// wherever it is.
/// </summary>
public sealed class PuzzleTriggerStepExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    /// <summary>The part of the picture at each edge where nobody looks.</summary>
    const float ViewMargin = .1f;

    /// <summary>Milliseconds for a look at what has moved far away.</summary>
    const int LookTime = 600;

    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        var (campaign, eye, player) = (context.CampaignProgress, context.TilemapCameraMovement, context.PlayerController);
        var (puzzle, map) = (campaign.CurrentStage.PuzzleModel, campaign.CurrentStage.MapModel);
        // The recorder reads the old states as it is made, so it must come before the command;
        // made later, it would find nothing changed.
        var (place, recorder) = (eye.Position, new PuzzleStateRecorder(puzzle, targetNode.Id));

        context.CommandPipeline.ExecuteCommand(new TriggerPuzzleCommand(context.AdventureModel, targetNode.Id, puzzle, map, campaign.QuestList, campaign));

        // Not awaited yet, so that the jump and the lever's move run side by side; both end before
        // anything else is shown.
        var jump = context.VisualEffectSystem.HandlePlayerEndedNodeInteractionAsync(player.CurrentTilePosition);
        if (recorder.DidTriggerStateChange())
            await MoveAsync(new(targetNode.Id, targetNode.Coordinates, puzzle.GetReadOnlyTrigger(targetNode.Id).State), token);
        await jump;
        token.ThrowIfCancellationRequested();

        // The state of 0 is not read on this path, since the animation asks the puzzle by id.
        var triggers = map.GetPuzzleTriggerNodes().Where(trigger => recorder.DidAffectedTriggerInteractabilityChange(trigger.Id))
            .Select(static trigger => new Change(trigger.Id, trigger.Coordinates, 0));
        await ShowAsync([.. triggers], AnimateInteractabilityAsync, token);

        var targets = recorder.GetChangedTargets().Select(target =>
        {
            // Where a target lies depends on its state, which is the index of its look: at state 2
            // the tile comes from States[2].
            var look = context.AdventureDefinitionProvider.GetPuzzleTargetDefinition(campaign.CurrentStageId, target.Id).States![target.State];
            return new Change(target.Id, new(look.XCoord, look.YCoord), target.State);
        });
        await ShowAsync([.. targets], change => MoveAsync(change, token), token);
        // Brought back only if something above has moved the camera, and then to the avatar, not
        // to the old place.
        if (eye.Position != place) await eye.AnimateToPositionAsync(player.AvatarPosition, token);
        return StepExecutionResult.Executed;

        Task AnimateInteractabilityAsync(Change change) =>
            context.GraphVisualizer.GetPuzzleNodeAnimation(change.Tile)?.AnimateInteractabilityChangeAsync(puzzle.IsTriggerInteractable(change.Id)) ?? Task.CompletedTask;
    }

    /// <summary>Those in the picture first, then each of the others alone.</summary>
    async Task ShowAsync(List<Change> changes, Func<Change, Task> showAsync, CancellationToken token)
    {
        // Settled before the camera moves, so what comes into the picture on the way to another
        // still gets its own turn.
        var seen = changes.FindAll(change => context.TilemapCameraMovement.Camera.IsPositionInView(PositionOf(change), ViewMargin));
        await Task.WhenAll(seen.Select(showAsync));
        token.ThrowIfCancellationRequested();
        // Change is a record, so Except compares by value and would show two equal changes once.
        foreach (var change in changes.Except(seen))
        {
            await context.TilemapCameraMovement.AnimateToPositionAsync(PositionOf(change), token);
            await showAsync(change);
            await Loop.Delay(LookTime, token);
        }
    }

    async Task MoveAsync(Change change, CancellationToken token)
    {
        // Null where the tile has no animation; the effect and the new picture still come, without
        // a wait between.
        var thing = context.GraphVisualizer.GetPuzzleNodeAnimation(change.Tile);
        context.VisualEffectSystem.HandlePuzzleNodeTriggered(PositionOf(change), thing);
        await (thing?.AnimateToStateAsync(change.State) ?? Task.CompletedTask);
        // Whoever leaves meanwhile takes the land along.
        token.ThrowIfCancellationRequested();
        context.GraphVisualizer.VisualizePuzzleNodeTriggered(change.Id, change.Tile);
    }

    Vector3 PositionOf(Change change) => context.GraphVisualizer.GetTileWorldCoordinates(change.Tile);

    sealed record Change(string Id, TileIndex Tile, int State);
}
