namespace Corvel.UI.Adventure;

/// <summary>Draws the fog over the land, and its shadow.</summary>
public sealed class FogVisualizer : Component
{
    /// <summary>So many columns and rows beyond the land can come into the picture.</summary>
    const int ColumnsBeyond = 3, RowsBeyond = 9;

    /// <summary>Of cards that differ.</summary>
    const int CardColumns = 3;

    [Inject] VisualEffectSystem _visualEffectSystem = null!;

    [Setting] Tilemap _fog = null!;
    [Setting] Tilemap _shadow = null!;

    /// <summary>One sea of clouds, which repeats after these: row by row, from the far edge to the near one.</summary>
    [Setting] List<Sprite> _cards = [];
    [Setting] Sprite _shadowCard = null!;

    /// <summary>The cards overlap, so that no gap shows between them. They are drawn for that.</summary>
    [Setting] float _scale = 1.03f;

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
        var clouds = _cards.ConvertAll(card => new SpriteTile("Fog", card, _scale));
        _fog.Put(tiles.Select(tile => new TileChange(tile.ToCell(), clouds[FindCard(tile.ToCell())])));
        var shade = new SpriteTile("Shadow", _shadowCard);
        _shadow.Clear();
        _shadow.Put(tiles.Where(tile => !land.GetNeighbours(tile).All(tiles.Contains)).Select(tile => new TileChange(tile.ToCell(), shade)));
    }

    int FindCard(Cell cell)
    {
        var rows = _cards.Count / CardColumns;
        return Wrap(-cell.Y, rows) * CardColumns + Wrap(cell.X, CardColumns);

        static int Wrap(int number, int count) => (number % count + count) % count;
    }
}
