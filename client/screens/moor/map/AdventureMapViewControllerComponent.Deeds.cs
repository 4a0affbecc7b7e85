namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>What a touch on the land leads to.</summary>
public sealed partial class AdventureMapViewControllerComponent
{
    const int PauseBeforeAreas = 1500;

    /// <summary>The part of the picture around the pin in which the player can see where to go next.</summary>
    const float MarginAround = .3f;

    /// <summary>Everything that waits within reach, and one tile of any kind.</summary>
    public IEnumerable<TileIndex> FindPlacesToGo()
    {
        if (!IsIdle) return [];
        var grid = Map.TileGrid;
        return Map.Nodes.Where(node => !node.IsNodeCompleted || node.NodeType == AdventureNodeType.PuzzleTrigger).Select(node => node.Coordinates)
            .Where(tile => !grid.IsTileHidden(tile) && !Fog.HasFogAt(tile))
            .Concat(Map.GetFogTileIndices())
            .Where(tile => tile != Avatar.CurrentClientTile && PathProvider.FindPath(grid, Avatar.CurrentClientTile, tile).Count > 0)
            .Append(grid.Min + new TileIndex(Chance.Range(0, grid.Size.Width), Chance.Range(0, grid.Size.Height)));
    }

    void OnTilePressed(TileIndex tile)
    {
        // A touch during a walk only ends it.
        if (Avatar.IsMovementInProgress) Avatar.CancelPlayerMovement();
        else if (tile != Avatar.CurrentClientTile && Map.TileGrid.IsWithinMap(tile))
        {
            if (Map.TileGrid.IsTileHidden(tile)) Refuse(tile);
            else WalkAsync(tile, Token).Forget();
        }
    }

    /// <summary>No way leads there. What is hidden answers like any other fog.</summary>
    void Refuse(TileIndex tile)
    {
        Effects.NoWay(Avatar.PositionOf(tile));
        if (Fog.HasFogAt(tile)) _toast?.Show(Localization.Get("Adventure.Fog.TooFar"));
    }

    async Task WalkAsync(TileIndex tile, CancellationToken token)
    {
        var result = await Avatar.MovePlayerToAsync(tile);
        if (token.IsCancellationRequested || Gate.IsCovered) return;
        // Whoever closes the game now goes on from here.
        Avatar.UpdateServerSidePlayerPositionIfNeeded();
        if (result == MovementResult.Failed) Refuse(tile);
        Follow(Avatar.Owner.WorldPosition, token);
        if (result == MovementResult.Success) await RunAsync(() => ArriveAsync(tile, token));
    }

    /// <summary>The eye comes along, and a finger on the land takes over.</summary>
    void Follow(Vector3 place, CancellationToken token)
    {
        if (!Eye.Camera.IsPositionInView(place, MarginAround)) Eye.AnimateToPositionAsync(place, token).Forget();
    }

    async Task ArriveAsync(TileIndex tile, CancellationToken token)
    {
        if (Fog.HasFogAt(tile))
        {
            if (Fog.TryClearFogAt(tile, out var cleared) != ClearFogResult.Success) return;
            Nodes.SyncFog();
            var uncovered = cleared.Select(Avatar.PositionOf).ToList();
            Effects.FogCleared(uncovered);
            // What has come out of it is above or beside the player, and belongs into the picture with them.
            if (uncovered.Count > 0) Follow((Avatar.Owner.WorldPosition + uncovered.Aggregate(Vector3.Add) / uncovered.Count) / 2, token);
            ShowTimers();
        }
        else if (Map.TryFindNodeByTileIndex(tile, out var node) && StandsInTheWay(node))
        {
            if (FindHindrance(node) is { } hindrance)
            {
                Tell(hindrance);
                await Effects.AttemptInteractionFailedAsync();
                return;
            }
            await Effects.BeginNodeInteractionAsync(Avatar.PositionOf(tile));
            await ProgressNodeAsync(node, token);
            await SettleAsync(token);
            if (node is { NodeType: AdventureNodeType.End, IsNodeCompleted: true }) _viewStateChanger.ChangeViewState(ViewState.CampaignSelection);
            return;
        }
        else return;
        await SettleAsync(token);
    }

    /// <summary>What is done, and an open gate, is ground like any other.</summary>
    bool StandsInTheWay(IAdventureNode node) => node.NodeType switch
    {
        AdventureNodeType.PuzzleTrigger => true,
        AdventureNodeType.PuzzleTarget => Map.TileGrid.HasFlags(node.Coordinates, AdventureTileFlags.Interactable),
        _ => !node.IsNodeCompleted,
    };

    /// <summary>None when the place can be visited; else the text that says why not.</summary>
    string? FindHindrance(IAdventureNode node)
    {
        if (node.NodeType == AdventureNodeType.PuzzleTarget) return "Adventure.Gate.Shut";
        if (node.NodeType != AdventureNodeType.PuzzleTrigger) return null;
        var puzzle = Campaign.CurrentStage.PuzzleModel;
        // What has gone altogether lies in no fog.
        if (puzzle.GetReadonlyTargets(node.Id).Any(target => Map.TryFindNodeById(target.Id, out var moved) && Map.HasFogAt(moved.Coordinates))) return "Adventure.Lever.Fog";
        if (node.NodeSteps.GetCurrentStep() is null) return "Adventure.Lever.Used";
        return puzzle.IsTriggerInteractable(node.Id) ? null : "Adventure.Lever.Locked";
    }

    /// <summary>Runs what is to be done at a place, from where it was left.</summary>
    async Task ProgressNodeAsync(IAdventureNode node, CancellationToken token)
    {
        var place = Avatar.PositionOf(node.Coordinates);
        if (Battle.StepExecuted)
        {
            Avatar.Owner.WorldPosition = place;
            var won = Battle.DidPlayerWin(Player.CurrentMission);
            Battle.Cleanup();
            if (!won)
            {
                await Effects.EndNodeInteractionAsync(Avatar.CurrentTilePosition);
                return;
            }
        }
        var result = node.IsNodeCompleted ? StepExecutionResult.Executed : await AdventureClientStepController.TriggerStepsAsync(this, node, token);
        // A passage has led away, or a fight is on.
        if (token.IsCancellationRequested || result == StepExecutionResult.InProgress) return;
        if (node.NodeType == AdventureNodeType.PuzzleTrigger) return;
        if (node.IsNodeCompleted)
        {
            Effects.NodeCompleted(place, node.NodeType == AdventureNodeType.Battle);
            Nodes.RemoveTileAt(node.Coordinates);
            Controller.RemoveTileForCompletedNode(node.Id);
        }
        await Effects.EndNodeInteractionAsync(Avatar.CurrentTilePosition);
    }

    /// <summary>After every deed: what is done is told, what has been found is shown, and the book pays when nothing is left.</summary>
    async Task SettleAsync(CancellationToken token)
    {
        if (token.IsCancellationRequested || Battle.StepExecuted) return;
        ShowTimers();
        _dataContext.Bind();
        var claimable = Campaign.QuestList.QuestProgresses.Where(static quest => quest.Claimable).Select(static quest => quest.Id);
        if (_iocContainer.GetRequiredSingleton<QuestNotificationStorage>().Register(claimable)) Tell("Adventure.Notification.QuestCompleted");
        if (HiddenAreas.GetPendingSequenceIds().Count > 0)
        {
            await Loop.Delay(PauseBeforeAreas, token);
            await HiddenAreas.ExecutePendingAsync(token);
        }
        if (Campaign.IsCompleted() && !Campaign.RewardsModel.IsRewardClaimedFromCampaignCompletion())
        {
            var definition = Definitions.GetCampaignDefinition(Campaign.CampaignDefinitionId)!;
            await OpenAsync("AdventureRewardsCompletion", new CampaignCompletionRewardPopupViewModel(LookInto(definition.CompletionReward!), definition.CampaignNameLocalizationId!, Localization));
            Controller.ClaimCampaignCompletionReward();
        }
        _dataContext.Bind();
    }

    /// <summary>Nothing else happens on the map meanwhile. Whoever leaves ends it, and whatever goes wrong, the map answers again.</summary>
    async Task RunAsync(Func<Task> deed)
    {
        using var held = Gate.Hold();
        try
        {
            await deed();
        }
        catch (OperationCanceledException)
        {
        }
    }
}
