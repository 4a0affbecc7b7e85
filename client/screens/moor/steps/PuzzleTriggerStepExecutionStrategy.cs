namespace Corvel.UI.Adventure;

/// <summary>
/// Moves a lever and shows everything that moves with it: what is in the picture all at once, and the rest one after another,
/// wherever it is.
/// </summary>
public sealed class PuzzleTriggerStepExecutionStrategy : IStepExecutionStrategy
{
    /// <summary>Milliseconds for a look at what has moved far away.</summary>
    const int LookTime = 600;

    /// <summary>What stands nearer to the edge of the picture is not seen well enough.</summary>
    const float ViewMargin = .1f;

    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        var stage = map.Campaign.CurrentStage;
        var (puzzle, land, eye) = (stage.PuzzleModel, stage.MapModel, map.Eye);
        var (state, place) = (puzzle.GetReadOnlyTrigger(node.Id).State, eye.Position);
        var targets = puzzle.GetReadonlyTargets(node.Id).ToDictionary(target => target.Id, target => target.State);
        var usable = puzzle.GetReadOnlyTriggers().ToDictionary(trigger => trigger.Id, trigger => puzzle.IsTriggerInteractable(trigger.Id));

        map.Do(new TriggerPuzzleCommand(map.Adventure, node.Id, puzzle, land, map.Campaign.QuestList, map.Campaign));

        var jump = map.Effects.EndNodeInteractionAsync(map.Avatar.CurrentTilePosition);
        if (puzzle.GetReadOnlyTrigger(node.Id).State != state) await MoveAsync(map, new(node.Id, node.Coordinates, puzzle.GetReadOnlyTrigger(node.Id).State));
        await jump;

        var moved = puzzle.GetReadonlyTargets(node.Id).Where(target => target.State != targets[target.Id]).Select(target =>
        {
            var look = map.Definitions.GetPuzzleTargetDefinition(stage.Id, target.Id).States![target.State];
            return new Change(target.Id, new(look.XCoord, look.YCoord), target.State);
        });
        foreach (var together in SplitByView(map, [.. moved])) await ShowAsync(map, together, change => MoveAsync(map, change), token);

        var changed = land.GetPuzzleTriggerNodes().Where(trigger => puzzle.IsTriggerInteractable(trigger.Id) != usable[trigger.Id])
            .Select(trigger => new Change(trigger.Id, trigger.Coordinates, 0));
        foreach (var together in SplitByView(map, [.. changed]))
        {
            await ShowAsync(map, together, change =>
                map.Nodes.GetPuzzleNodeAnimationAt(change.Tile)?.AnimateInteractabilityChangeAsync(puzzle.IsTriggerInteractable(change.Id)) ?? Task.CompletedTask, token);
        }
        if (eye.Position != place) await eye.AnimateToPositionAsync(map.Avatar.Owner.WorldPosition, token);
        return StepExecutionResult.Executed;
    }

    /// <summary>Those in the picture first, then each of the others alone.</summary>
    static IEnumerable<List<Change>> SplitByView(AdventureMapViewControllerComponent map, List<Change> changes)
    {
        var seen = changes.FindAll(change => map.Eye.Camera.IsPositionInView(map.Avatar.PositionOf(change.Tile), ViewMargin));
        if (seen.Count > 0) yield return seen;
        foreach (var change in changes.Except(seen)) yield return [change];
    }

    static async Task ShowAsync(AdventureMapViewControllerComponent map, List<Change> together, Func<Change, Task> showAsync, CancellationToken token)
    {
        var isFar = !together.TrueForAll(change => map.Eye.Camera.IsPositionInView(map.Avatar.PositionOf(change.Tile), ViewMargin));
        if (isFar) await map.Eye.AnimateToPositionAsync(map.Avatar.PositionOf(together[0].Tile), token);
        await Task.WhenAll(together.Select(showAsync));
        token.ThrowIfCancellationRequested();
        if (isFar) await Loop.Delay(LookTime, token);
    }

    static async Task MoveAsync(AdventureMapViewControllerComponent map, Change change)
    {
        var place = map.Avatar.PositionOf(change.Tile);
        var thing = map.Nodes.GetPuzzleNodeAnimationAt(change.Tile);
        map.Effects.PuzzleMoved(place, thing);
        await (thing?.AnimateToStateAsync(change.State) ?? Task.CompletedTask);
        if (map.Campaign.CurrentStage.MapModel.TryFindNodeById(change.Id, out var node)) map.Nodes.Show(node);
        else map.Nodes.RemoveTileAt(change.Tile);
    }

    sealed record Change(string Id, TileIndex Tile, int State);
}
