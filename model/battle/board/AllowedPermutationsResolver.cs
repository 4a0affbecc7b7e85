namespace Corvel.Model.Battle.Match3;

using System.Diagnostics;
using Brox.Sdk;
using Corvel.Model.Battle.Match3.Generic;

/// <summary>Finds the swaps that make a match, cell by cell, the one to the right before the one below.</summary>
public sealed class AllowedPermutationsResolver
{
    static readonly GridIndex[] _offsets = [new(0, 1), new(1, 0)];

    readonly List<Permutation> _allowedPermutations = [];

    /// <param name="onlyFirst">Stop at the first cell that has an allowed swap.</param>
    public AllowedPermutationsResolver(IReadOnlyGridModel<Gem> gridModel, bool onlyFirst, ILoggingService? logger)
    {
        gridModel.ThrowIfNull(nameof(gridModel));
        var started = Stopwatch.GetTimestamp();
        Search(gridModel.CopyGrid(), onlyFirst);
        if (logger is not null && !(onlyFirst && HasAllowedPermutations))
            LogDuration(logger, started);
    }

    public IReadOnlyList<Permutation> AllowedPermutations => _allowedPermutations;

    public bool HasAllowedPermutations => _allowedPermutations.Count > 0;

    /// <summary>Answers the same question as a search for the first swap, without making any record.</summary>
    public static bool HasAllowedPermutation(GridModel<Gem> grid)
    {
        var colors = new GemColors(grid, stackalloc byte[GemColors.BufferSize]);
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < grid.Columns; column++)
            {
                foreach (var offset in _offsets)
                {
                    var tile = new GridIndex(row, column);
                    if (grid.IsIndexValid(tile + offset) && MakesMatch(colors, tile, tile + offset))
                        return true;
                }
            }
        }
        return false;
    }

    void Search(GridModel<Gem> grid, bool onlyFirst)
    {
        var colors = new GemColors(grid, stackalloc byte[GemColors.BufferSize]);
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < grid.Columns; column++)
            {
                foreach (var offset in _offsets)
                {
                    var tile = new GridIndex(row, column);
                    if (grid.IsIndexValid(tile + offset) && MakesMatch(colors, tile, tile + offset))
                        _allowedPermutations.Add(new Permutation(tile, tile + offset, SwapAndCollectMatches(grid, tile, offset)));
                }
                if (onlyFirst && HasAllowedPermutations)
                    return;
            }
        }
    }

    static bool MakesMatch(GemColors colors, GridIndex tile, GridIndex pair)
    {
        colors.Swap(tile, pair);
        var matches = colors.HasMatchThrough(tile) || colors.HasMatchThrough(pair);
        colors.Swap(tile, pair);
        return matches;
    }

    /// <summary>Swaps by assignment: a gem that was copied anew would recolour the owner that it shares.</summary>
    static List<MatchMetadata> SwapAndCollectMatches(GridModel<Gem> grid, GridIndex tile, GridIndex offset)
    {
        var pair = tile + offset;
        grid.SwapTiles(tile, pair);
        var matches = LineMatchCollector.CollectMatches(grid, tile, pair);
        grid.SwapTiles(tile, pair);
        return matches;
    }

    static void LogDuration(ILoggingService logger, long started) =>
        logger.Trace(() => $"Permutations search took {(long)Stopwatch.GetElapsedTime(started).TotalMilliseconds}ms");
}
