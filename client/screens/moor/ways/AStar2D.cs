namespace Corvel.UI.Adventure;

/// <summary>Finds the cheapest way from tile to tile: it always goes on where the whole way promises to be shortest.</summary>
public sealed class AStar2D(PathFindingGrid grid)
{
    readonly AdventureHexHeuristics _heuristics = new(grid);

    /// <returns>The tiles of the way, its end first and its start last; none when there is no way.</returns>
    public List<TileIndex> FindPath(TileIndex start, TileIndex end)
    {
        if (!grid.IsValidEndNode(start) || !grid.IsValidEndNode(end)) return [];
        var open = new List<Node> { new(start, 0, 0, null) };
        var closed = new HashSet<TileIndex>();
        while (open.MinBy(static node => node.F) is { } current)
        {
            open.Remove(current);
            if (current.Tile == end) return Trace(current, start);
            closed.Add(current.Tile);
            foreach (var tile in _heuristics.GetSuccessors(current.Tile, end).Where(tile => !closed.Contains(tile)))
            {
                var next = new Node(tile, current.G + AdventureHexHeuristics.Distance(current.Tile, tile), AdventureHexHeuristics.Distance(tile, end), current);
                var known = open.FindIndex(node => node.Tile == tile);
                if (known < 0) open.Add(next);
                else if (open[known].F >= next.F) open[known] = next;
            }
        }
        return [];
    }

    static List<TileIndex> Trace(Node end, TileIndex start)
    {
        var path = new List<TileIndex> { end.Tile };
        for (var node = end.Parent; node?.Parent is not null; node = node.Parent) path.Add(node.Tile);
        path.Add(start);
        return path;
    }

    /// <param name="G">What the way here has cost.</param>
    /// <param name="H">What is left of it at least.</param>
    sealed record Node(TileIndex Tile, int G, int H, Node? Parent)
    {
        public int F => G + H;
    }
}
