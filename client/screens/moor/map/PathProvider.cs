namespace Corvel.UI.Adventure;

/// <summary>Finds ways over the land. Whoever walks to a place, or into fog, stops before it.</summary>
public static class PathProvider
{
    static readonly HexGridDirectionOffsetProvider Directions = new();

    /// <returns>The tiles of the way, its end first and its start last; none when there is no way.</returns>
    public static List<TileIndex> FindPath(ITileGrid grid, TileIndex from, TileIndex to)
    {
        if (!grid.IsWithinMap(from) || !grid.IsWithinMap(to) || !IsValidEnd(FlagsAt(grid, to))) return [];
        var cameFrom = new Dictionary<TileIndex, TileIndex>();
        var costs = new Dictionary<TileIndex, int> { [from] = 0 };
        var open = new PriorityQueue<TileIndex, (int Length, int Order)>([(from, (0, 0))]);
        var order = 0;
        while (open.TryDequeue(out var tile, out _))
        {
            if (tile == to) return Trace(cameFrom, from, to, stopsBefore: FlagsAt(grid, to) != AdventureTileFlags.None);
            foreach (var offset in Directions.GetNeighbourOffsetsForTileIndex(tile))
            {
                var next = tile + offset;
                if (!grid.IsWithinMap(next) || next != to && FlagsAt(grid, next) != AdventureTileFlags.None) continue;
                var cost = costs[tile] + Distance(tile, next);
                if (costs.TryGetValue(next, out var known) && known <= cost) continue;
                (costs[next], cameFrom[next]) = (cost, tile);
                open.Enqueue(next, (cost + Distance(next, to), order++));
            }
        }
        return [];
    }

    /// <summary>Of the six steps one counts double, so some ways make a small bow.</summary>
    static int Distance(TileIndex a, TileIndex b)
    {
        var (x, y) = (b.X - a.X, b.Y - a.Y);
        return (Math.Abs(x) + Math.Abs(y) + Math.Abs(x - y)) / 2;
    }

    static AdventureTileFlags FlagsAt(ITileGrid grid, TileIndex tile) => grid.TileFlags[grid.GetIndexFromTileIndex(tile)];

    static bool IsValidEnd(AdventureTileFlags flags) => flags == AdventureTileFlags.None || (flags & (AdventureTileFlags.Interactable | AdventureTileFlags.Fog)) != 0;

    static List<TileIndex> Trace(Dictionary<TileIndex, TileIndex> cameFrom, TileIndex from, TileIndex to, bool stopsBefore)
    {
        var path = new List<TileIndex>();
        for (var tile = to; tile != from; tile = cameFrom[tile]) path.Add(tile);
        path.Add(from);
        if (stopsBefore && path.Count > 1) path.RemoveAt(0);
        return path;
    }
}
