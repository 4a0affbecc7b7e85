namespace Corvel.UI.Adventure;

/// <summary>Draws the fog over the land, and its shadow.</summary>
public sealed class FogVisualizer : Component
{
    /// <summary>So many columns and rows beyond the land can come into the picture.</summary>
    const int ColumnsBeyond = 3, RowsBeyond = 9;

    [Inject] VisualEffectSystem _visualEffectSystem = null!;

    [Setting] Tilemap _fog = null!;
    [Setting] Tilemap _shadow = null!;

    [Setting] Sprite _card = null!;
    [Setting] Sprite _shadowCard = null!;

    /// <summary>Amid the fog the cards overlap, so that no gap shows between them.</summary>
    [Setting] float _innerScale = 1.03f;

    /// <summary>Draws the fog as the model has it, and as much of it where no land is to be seen: nobody can tell what is hidden from what is not there.</summary>
    public void VisualizeUpdateFog(IFogTileIndexProvider tileIndexProvider, ITileGrid land)
    {
        _fog.Clear();
        Shape([.. tileIndexProvider.GetVisibleFogTileIndices(), .. FindBeyond(land)], land);
    }

    public void VisualizeClearedFog(IReadOnlyList<TileIndex> clearedFogTiles, ITileGrid land)
    {
        if (clearedFogTiles.Count == 0) return;
        _fog.Put(clearedFogTiles.Select(static tile => new TileChange(tile.ToCell(), null)));
        _visualEffectSystem.HandleFogCleared(clearedFogTiles.Select(_fog.Grid.TileIndexToWorldPosition));
        Shape([.. _fog.Cells.Select(CoordinateConversions.ToTileIndex)], land);
    }

    static IEnumerable<TileIndex> FindBeyond(ITileGrid land)
    {
        var (min, size) = (land.Min, land.Size);
        return from y in Enumerable.Range(min.Y - RowsBeyond, size.Height + 2 * RowsBeyond)
               from x in Enumerable.Range(min.X - ColumnsBeyond, size.Width + 2 * ColumnsBeyond)
               let tile = new TileIndex(x, y)
               where !land.IsWithinMap(tile) || land.IsTileHidden(tile)
               select tile;
    }

    /// <summary>Only the edge of the fog throws a shadow.</summary>
    void Shape(HashSet<TileIndex> tiles, ITileGrid land)
    {
        var (edge, inner, shade) = (new SpriteTile("Edge", _card), new SpriteTile("Inner", _card, _innerScale), new SpriteTile("Shadow", _shadowCard));
        var atEdge = tiles.Where(tile => !land.GetNeighbours(tile).All(tiles.Contains)).ToHashSet();
        _fog.Put(tiles.Select(tile => new TileChange(tile.ToCell(), atEdge.Contains(tile) ? edge : inner)));
        _shadow.Clear();
        _shadow.Put(atEdge.Select(tile => new TileChange(tile.ToCell(), shade)));
    }
}
