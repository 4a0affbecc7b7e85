/*
 * Flood-fills a gem board into areas of equal colour, joined along sides but not diagonals. The
 * work runs in the constructor: each start cell not yet in _visited opens a new area, which
 * FindConnectedIsland walks with a stack while marking its cells. Islands is complete once the
 * constructor returns, and later changes to the grid do not alter it.
 */
namespace Corvel.Model.Battle.Match3;

/// <summary>Lists the areas of one colour on a board, for people who look into why a board plays as it does.</summary>
public sealed class GridIslandCollector
{
    static readonly GridIndex[] Adjacency = [new(0, 1), new(0, -1), new(1, 0), new(-1, 0)];

    readonly IReadOnlyGridModel<Gem> _grid;
    readonly HashSet<GridIndex> _visited = [];

    /// <summary>
    /// AllCells runs only when enumerated, so a null grid reaches the check in the other
    /// constructor first.
    /// </summary>
    public GridIslandCollector(IReadOnlyGridModel<Gem> grid, ILoggingService? logger) : this(grid, AllCells(grid), logger)
    {
    }

    /// <summary>Lists only the areas that hold any of the given cells, in the order of these.</summary>
    public GridIslandCollector(IReadOnlyGridModel<Gem> grid, IEnumerable<GridIndex> indicesToScan, ILoggingService? logger)
    {
        grid.ThrowIfNull(nameof(grid));
        indicesToScan.ThrowIfNull(nameof(indicesToScan));
        _grid = grid;
        foreach (var index in indicesToScan)
        {
            if (!grid.IsIndexValid(index)) throw new ArgumentException($"Index {index} is invalid");
            // A cell given twice, or two cells of one area, yield a single entry.
            if (!_visited.Contains(index)) Islands.Add(FindConnectedIsland(index));
        }
        logger?.Trace(() => $"Islands count {Islands.Count}");
    }

    public List<IReadOnlySet<GridIndex>> Islands { get; } = [];

    static IEnumerable<GridIndex> AllCells(IReadOnlyGridModel<Gem> grid)
    {
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < grid.Columns; column++)
                yield return new GridIndex(row, column);
        }
    }

    HashSet<GridIndex> FindConnectedIsland(GridIndex startIndex)
    {
        var island = new HashSet<GridIndex>();
        var frontier = new Stack<GridIndex>([startIndex]);
        while (frontier.TryPop(out var cell))
        {
            // Several neighbours can push the same cell before it is popped. Skipping repeats also
            // stops the walk from going back and forth for ever.
            if (!island.Add(cell)) continue;
            _visited.Add(cell);
            foreach (var step in Adjacency)
            {
                // Bounds come first, because GridModel throws when asked for a tile outside them.
                if (_grid.IsIndexValid(cell + step) && IsMatchingFaction(cell, cell + step)) frontier.Push(cell + step);
            }
        }
        return island;
    }

    bool IsMatchingFaction(GridIndex tile, GridIndex pair) => _grid.GetTileAt(tile).Faction == _grid.GetTileAt(pair).Faction;
}
