namespace Corvel.UI.Adventure;

public enum ClearFogResult
{
    Success = 0,
    FailureNotFogTile = 1,
    FailureNotAdjacentFogTile = 2,
}

/// <summary>The fog over the land, and its shadow.</summary>
public sealed class FogController : Component
{
    const float RevealTime = 1.5f;

    /// <summary>So many columns and rows beyond the land can come into the picture.</summary>
    const int ColumnsBeyond = 3, RowsBeyond = 9;

    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;

    [Setting] Tilemap _fog = null!;
    [Setting] Tilemap _shadow = null!;

    [Setting] Sprite _card = null!;
    [Setting] Sprite _shadowCard = null!;

    /// <summary>Amid the fog the cards overlap, so that no gap shows between them.</summary>
    [Setting] float _innerScale = 1.03f;

    SpriteTile _edge = null!, _inner = null!, _shade = null!;
    ICampaignController _campaignController = null!;

    ICampaignProgressModel Campaign => _campaignController.Campaign;

    public void Show(ICampaignController campaignController)
    {
        _campaignController = campaignController;
        (_edge, _inner, _shade) = (new("Edge", _card), new("Inner", _card, _innerScale), new("Shadow", _shadowCard));
        UpdateFog();
    }

    /// <summary>Draws the fog as the model has it, and as much of it where no land is to be seen: nobody can tell what is hidden from what is not there.</summary>
    public void UpdateFog()
    {
        _fog.Clear();
        _fog.Put(Campaign.FogTileIndexProvider.GetVisibleFogTileIndices().Concat(FindBeyond()).Select(tile => new TileChange(tile.ToCell(), _edge)));
        ShapeEdges();
    }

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
        _campaignController.ClearFogAt(tile);
        UpdateFog();
        return ClearFogResult.Success;
    }

    /// <summary>Lets the fog over an area that was found come up.</summary>
    public async Task RevealFogAsync(IReadOnlyCollection<TileIndex> tiles, CancellationToken token)
    {
        SetAlpha(0);
        _shadow.Color = _shadow.Color.WithAlpha(0);
        try
        {
            await Tweens.Value(static () => 0, SetAlpha, 1, RevealTime).WhenStopped();
            token.ThrowIfCancellationRequested();
        }
        finally
        {
            SetAlpha(1);
            _shadow.Color = _shadow.Color.WithAlpha(1);
        }

        void SetAlpha(float alpha)
        {
            foreach (var tile in tiles) _fog.Tint(tile.ToCell(), Color.White.WithAlpha(alpha));
        }
    }

    IEnumerable<TileIndex> FindBeyond()
    {
        var grid = Campaign.CurrentStage.MapModel.TileGrid;
        var (min, size) = (grid.Min, grid.Size);
        return from y in Enumerable.Range(min.Y - RowsBeyond, size.Height + 2 * RowsBeyond)
               from x in Enumerable.Range(min.X - ColumnsBeyond, size.Width + 2 * ColumnsBeyond)
               let tile = new TileIndex(x, y)
               where !grid.IsWithinMap(tile) || grid.IsTileHidden(tile)
               select tile;
    }

    /// <summary>Only the edge of the fog throws a shadow.</summary>
    void ShapeEdges()
    {
        var grid = Campaign.CurrentStage.MapModel.TileGrid;
        var (inner, edge) = (new List<Cell>(), new List<Cell>());
        foreach (var cell in _fog.Cells)
            (grid.GetNeighbours(cell.ToTileIndex()).All(next => _fog[next.ToCell()] is not null) ? inner : edge).Add(cell);
        _fog.Put(inner.Select(cell => new TileChange(cell, _inner)));
        _shadow.Clear();
        _shadow.Put(edge.Select(cell => new TileChange(cell, _shade)));
    }
}
