namespace Corvel.Model.Battle.Match3;

using System.Diagnostics;

/// <summary>Finds the swaps that make a match, cell by cell, the one to the right before the one below.</summary>
public sealed class AllowedPermutationsResolver
{
    /// <summary>About as many as a board usually allows.</summary>
    const int UsualSwaps = 16;

    readonly List<Permutation> _allowedPermutations = [];

    /// <param name="onlyFirst">Stop at the first cell that has an allowed swap.</param>
    public AllowedPermutationsResolver(IReadOnlyGridModel<Gem> gridModel, bool onlyFirst, ILoggingService? logger)
    {
        gridModel.ThrowIfNull(nameof(gridModel));
        var started = logger is null ? 0 : Stopwatch.GetTimestamp();
        var grid = gridModel as GridModel<Gem> ?? gridModel.CopyGrid();
        var swaps = new List<(GridIndex Tile, GridIndex Pair)>(UsualSwaps);
        var colors = new GemColors(grid, stackalloc ulong[GemColors.BufferSize]);
        FindSwaps(grid, colors, onlyFirst, swaps);
        foreach (var (tile, pair) in swaps)
            _allowedPermutations.Add(CreatePermutation(grid, colors, tile, pair));
        if (logger is not null && !(onlyFirst && HasAllowedPermutations)) LogDuration(logger, started);
    }

    public IReadOnlyList<Permutation> AllowedPermutations => _allowedPermutations;

    public bool HasAllowedPermutations => _allowedPermutations.Count > 0;

    /// <summary>Answers the same question as a search for the first swap, without making any record.</summary>
    public static bool HasAllowedPermutation(GridModel<Gem> grid)
    {
        var colors = new GemColors(grid, stackalloc ulong[GemColors.BufferSize]);
        for (var row = 0; row < grid.Rows; row++)
        {
            if (colors.FindSwaps(row) != (0, 0)) return true;
        }
        return false;
    }

    /// <summary>Only the cells, for those who need the matches of few of them.</summary>
    internal static void FindSwaps(GridModel<Gem> grid, GemColors colors, bool onlyFirst, List<(GridIndex Tile, GridIndex Pair)> swaps)
    {
        for (var row = 0; row < grid.Rows; row++)
        {
            var (toRight, toBelow) = colors.FindSwaps(row);
            for (var column = 0; column < grid.Columns; column++)
            {
                var tile = new GridIndex(row, column);
                if ((toRight >> column & 1) != 0) swaps.Add((tile, new GridIndex(row, column + 1)));
                if ((toBelow >> column & 1) != 0) swaps.Add((tile, new GridIndex(row + 1, column)));
                if (onlyFirst && swaps.Count > 0) return;
            }
        }
    }

    internal static Permutation CreatePermutation(GridModel<Gem> grid, GemColors colors, GridIndex tile, GridIndex pair)
    {
        var board = new BoardAfterSwap(grid, tile, pair);
        Span<LineRun> runs = stackalloc LineRun[LineMatchCollector.MaxRunsOfSwap];
        var matches = new MatchMetadata[LineMatchCollector.FindRunsOfSwap(board, colors, runs)];
        for (var i = 0; i < matches.Length; i++)
            matches[i] = LineMatchCollector.CreateMatch(board, runs[i]);
        return new Permutation(tile, pair, matches);
    }

    static void LogDuration(ILoggingService logger, long started) =>
        logger.Trace(() => $"Permutations search took {(long)Stopwatch.GetElapsedTime(started).TotalMilliseconds}ms");
}
