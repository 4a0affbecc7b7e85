namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>What a touch on the land leads to.</summary>
public sealed partial class AdventureMapViewControllerComponent
{
    /// <summary>The part of the picture around the pin in which the player can see where to go next.</summary>
    const float MarginAround = .3f;

    /// <summary>Everything that waits within reach, and one tile of any kind.</summary>
    public IEnumerable<TileIndex> FindPlacesToGo()
    {
        if (!IsIdle) return [];
        var (grid, here) = (Map.TileGrid, _playerController.CurrentClientTile);
        return Map.Nodes.Where(node => !node.IsNodeCompleted || node.NodeType == AdventureNodeType.PuzzleTrigger).Select(node => node.Coordinates)
            .Where(tile => !grid.IsTileHidden(tile) && !_fogController.HasFogAt(tile))
            .Concat(Map.GetFogTileIndices())
            .Where(tile => tile != here && PathProvider.GetTileIndexPathTo(grid, here, tile).Count > 0)
            .Append(grid.Min + new TileIndex(Chance.Range(0, grid.Size.Width), Chance.Range(0, grid.Size.Height)));
    }

    void OnTilePressed(TileIndex tile)
    {
        // A touch during a walk only ends it.
        if (_playerController.IsMovementInProgress) _playerController.CancelPlayerMovement();
        else if (tile != _playerController.CurrentClientTile && Map.TileGrid.IsWithinMap(tile))
        {
            if (Map.TileGrid.IsTileHidden(tile)) Refuse(tile);
            else WalkAsync(tile, Token).Forget();
        }
    }

    /// <summary>No way leads there. What is hidden answers like fog.</summary>
    void Refuse(TileIndex tile)
    {
        _visualEffectSystem.HandleNoWay(_graphVisualizer.GetTileWorldCoordinates(tile));
        _notifications.Show(Map.TileGrid.IsTileHidden(tile) || _fogController.HasFogAt(tile) ? "Adventure.Fog.TooFar" : "Adventure.NoPath");
    }

    async Task WalkAsync(TileIndex tile, CancellationToken token)
    {
        MovementResult result;
        using (QuietGate.Of(_stateMachine).Shut()) result = await _playerController.MovePlayerToAsync(tile);
        if (token.IsCancellationRequested || Gate.IsCovered) return;
        if (result == MovementResult.Failed) Refuse(tile);
        Follow(_playerController.AvatarPosition, token);
        if (result == MovementResult.Success) await RunAsync(() => HandleMoveResultAsync(tile, token));
    }

    /// <summary>The eye comes along, and a finger on the land takes over.</summary>
    void Follow(Vector3 place, CancellationToken token)
    {
        if (!_tilemapCameraMovement.Camera.IsPositionInView(place, MarginAround))
            _tilemapCameraMovement.AnimateToPositionAsync(place, token).Forget();
    }

    /// <summary>Fog beside the player lifts, and at a place happens what there is to do. Nothing comes of a walk over open ground.</summary>
    async Task HandleMoveResultAsync(TileIndex tile, CancellationToken token)
    {
        if (_fogController.HasFogAt(tile))
        {
            _playerController.UpdateServerSidePlayerPositionIfNeeded();
            ClearFog(tile, token);
            await FinalizeMoveResultAsync(token);
        }
        else if (Map.TryFindNodeByTileIndex(tile, out var node) && _nodeController.IsObstacle(node))
        {
            _playerController.UpdateServerSidePlayerPositionIfNeeded();
            if (_nodeController.ShouldProgressInteractedNode(node, out var reason))
            {
                await _visualEffectSystem.HandlePlayerBeganNodeInteractionAsync(_graphVisualizer.GetTileWorldCoordinates(tile));
                token.ThrowIfCancellationRequested();
                await _nodeController.ProgressNodeAsync(node, token);
            }
            else
            {
                _notifications.Show(reason);
                await _visualEffectSystem.HandlePlayerAttemptInteractionFailedAsync();
            }
            await FinalizeMoveResultAsync(token);
            if (node is { NodeType: AdventureNodeType.End, IsNodeCompleted: true } && !token.IsCancellationRequested)
            {
                if (!Campaign.IsCompleted()) _shelf.EndedCampaignId = Campaign.CampaignDefinitionId;
                _viewStateChanger.ChangeViewState(ViewState.CampaignSelection);
            }
        }
    }

    void ClearFog(TileIndex tile, CancellationToken token)
    {
        if (_fogController.TryClearFogAt(tile, out var cleared) != ClearFogResult.Success) return;
        _graphVisualizer.SyncFog();
        // What has come out of it is above or beside the player, and belongs into the picture with them.
        var uncovered = cleared.Select(_graphVisualizer.GetTileWorldCoordinates).ToList();
        if (uncovered.Count > 0)
            Follow((_playerController.AvatarPosition + uncovered.Aggregate(Vector3.Add) / uncovered.Count) / 2, token);
    }

    /// <summary>After every deed: what is done is told, what has been found is shown, and the book pays when nothing is left.</summary>
    async Task FinalizeMoveResultAsync(CancellationToken token)
    {
        if (token.IsCancellationRequested || _nodeController.HasBattleStepExecutionInProgress) return;
        _worldSpaceHud.SyncHudWithMapModel();
        _dataContext.Bind();
        await CheckQuestCompletedNotificationAsync(token);
        await ShowCampaignCompletionPopupAsync();
        _dataContext.Bind();
    }

    async Task CheckQuestCompletedNotificationAsync(CancellationToken token)
    {
        // Who has something to tell does so at once, before the player turns to the next thing.
        if (_hiddenAreasController.HasPendingQuestsCompletedSequences) await _hiddenAreasController.ExecutePendingQuestCompletedHiddenAreaSequencesAsync(token);
        _notifications.ShowQuestsClaimableNotification(Campaign.QuestList.QuestProgresses.Where(static quest => quest.Claimable));
    }

    async Task ShowCampaignCompletionPopupAsync()
    {
        if (!Campaign.IsCompleted() || Campaign.RewardsModel.IsRewardClaimedFromCampaignCompletion()) return;
        var definition = _definitionProvider.GetCampaignDefinition(Campaign.CampaignDefinitionId)!;
        await OpenAsync(AdventureConstants.CampaignCompletionPopupName, new CampaignCompletionRewardPopupViewModel(
            InventoryParser.CreateLocalOnlyInventoryFromString(definition.CompletionReward!, _pipeline.ContentManager!, null), definition.CampaignNameLocalizationId!, _localization));
        _campaignController.ClaimCampaignCompletionReward();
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
