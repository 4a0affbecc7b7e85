namespace Corvel.UI.Adventure;

public enum ClearFogResult
{
    Success = 0,
    FailureNotFogTile = 1,
    FailureNotAdjacentFogTile = 2,
}

/// <summary>Tells where fog lies on the land, and lifts it.</summary>
public sealed class FogController
{
    [Inject] ICampaignController _campaignController = null!;
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] FogVisualizer _fogVisualizer = null!;

    ICampaignProgressModel Campaign => _campaignController.Campaign;

    ITileGrid Land => Campaign.CurrentStage.MapModel.TileGrid;

    public void UpdateFog() => _fogVisualizer.VisualizeUpdateFog(Campaign.FogTileIndexProvider, Land);

    /// <summary>Also where an area is hidden still.</summary>
    public bool HasFogAt(TileIndex tile) => Campaign.FogTileIndexProvider.HasFogAt(tile);

    /// <summary>Lifts the fog around a tile beside the player.</summary>
    /// <param name="cleared">Where there is none any more.</param>
    public ClearFogResult TryClearFogAt(TileIndex tile, out IReadOnlyList<TileIndex> cleared)
    {
        cleared = [];
        if (!HasFogAt(tile)) return ClearFogResult.FailureNotFogTile;
        if (!Campaign.CurrentStage.MapModel.IsNeighbourToCurrent(tile)) return ClearFogResult.FailureNotAdjacentFogTile;
        var distance = _definitionProvider.GetCampaignDefinition(Campaign.CampaignDefinitionId)!.FogClearArea.GetDistanceFromCenter();
        cleared = Campaign.FogTileIndexProvider.GetAllFogWithinDistance(tile, distance);
        _fogVisualizer.VisualizeClearedFog(cleared, Land);
        _campaignController.ClearFogAt(tile);
        return ClearFogResult.Success;
    }
}
