namespace Corvel.UI.Adventure;

/// <summary>Finds ways over the land. Whoever walks to a place, or into fog, stops before it.</summary>
public static class PathProvider
{
    /// <returns>The tiles of the walk, its end first and its start last; none when there is no way. A walk of one tile is over at once.</returns>
    public static List<TileIndex> GetTileIndexPathTo(ITileGrid tileGrid, TileIndex from, TileIndex to)
    {
        var grid = new PathFindingGrid(tileGrid);
        if (!grid.IsWithinGridBounds(from) || !grid.IsWithinGridBounds(to)) return [];
        var path = new AStar2D(grid).FindPath(from, to);
        if (path.Count > 0 && from != to && grid.IsNodeBlockedAt(to)) path.RemoveAt(0);
        return path;
    }
}
