namespace Corvel.UI.Adventure;

/// <summary>What walking over hexagons costs, and where one can go from each.</summary>
public sealed class AdventureHexHeuristics(PathFindingGrid grid)
{
    static readonly HexGridDirectionOffsetProvider Directions = new();

    /// <summary>Of the six steps one counts double, so some ways make a small bow.</summary>
    public static int Distance(TileIndex a, TileIndex b)
    {
        var (x, y) = (b.X - a.X, b.Y - a.Y);
        return (Math.Abs(x) + Math.Abs(y) + Math.Abs(x - y)) / 2;
    }

    /// <param name="end">Can be entered, whatever is there.</param>
    public IEnumerable<TileIndex> GetSuccessors(TileIndex current, TileIndex end) =>
        Directions.GetNeighbourOffsetsForTileIndex(current).Select(offset => current + offset)
            .Where(next => grid.IsWithinGridBounds(next) && (next == end || !grid.IsNodeBlockedAt(next)));
}
