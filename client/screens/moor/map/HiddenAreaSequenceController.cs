namespace Corvel.UI.Adventure;

/// <summary>Shows how a part of the land is found that nobody has seen before.</summary>
public sealed class HiddenAreaSequenceController
{
    [Inject] ICampaignController _campaignController = null!;
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] IocContainer _iocContainer = null!;
    [Inject] TilemapCameraMovement _cameraMovement = null!;
    [Inject] AdventureBackgroundTileVisualizer _backgroundTileVisualizer = null!;
    [Inject] AdventureMapEffectsController _mapEffectsController = null!;
    [Inject] AdventureGraphVisualizer _graphVisualizer = null!;
    [Inject] TilemapRevealEffect _tilemapRevealEffect = null!;
    [Inject] FogRevealEffect _fogRevealEffect = null!;
    [Inject] FogController _fogController = null!;
    [Inject] AdventurePlayerController _playerController = null!;

    /// <summary>First somebody says what has been found, then it is found.</summary>
    public async Task ExecuteAsync(string sequenceId, Action alterArea, CancellationToken token)
    {
        var sequence = _definitionProvider.GetHiddenAreaSequenceDefinition(sequenceId);
        await _iocContainer.ShowDialogAsync(sequence.StartDialogId!, token);
        await RevealAreaAsync(sequence.AreaId!, alterArea, token);
    }

    /// <param name="alterArea">Changes the model, as soon as the area is in the picture and before it is uncovered.</param>
    public async Task RevealAreaAsync(string areaId, Action alterArea, CancellationToken token)
    {
        var campaign = _campaignController.Campaign;
        var sizeBefore = _cameraMovement.Camera.OrthographicSize;
        var tiles = campaign.HiddenAreasModel.GetAlteredArea(areaId, campaign.CurrentStageId).Coordinates;
        await _cameraMovement.AnimateToBoundsAsync(_backgroundTileVisualizer.GetTileBounds(tiles), token);
        alterArea();
        await _tilemapRevealEffect.RevealAsync(tiles, token);
        _backgroundTileVisualizer.SyncHiddenTiles();
        _mapEffectsController.SyncWithGround();
        _fogController.UpdateFog();
        _cameraMovement.UpdateBounds(_backgroundTileVisualizer.GetVisibleTileBounds());
        // What waits there is worth the way, so it is seen before the fog comes up.
        _graphVisualizer.SyncNodesWithMapModel();
        _graphVisualizer.ShowAt(tiles);
        await _fogRevealEffect.RevealFogAsync(tiles, token);
        _graphVisualizer.SyncFog();
        await _cameraMovement.AnimateToPositionAsync(_playerController.AvatarPosition, sizeBefore, 1, token);
    }
}
