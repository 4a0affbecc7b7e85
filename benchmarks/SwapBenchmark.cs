namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Globalization;

/// <summary>
/// Plays a bare gem board: swaps random neighbours, as a player would who does not look. About one swap in eleven matches
/// and sets off its cascades and refills; the others are found to match nothing and taken back.
/// </summary>
static class SwapBenchmark
{
    const int DefaultSwaps = 1_000_000;
    const int WarmUpSwaps = 200_000;
    const long Seed = 1700000038000;

    /// <summary>Takes the number of swaps.</summary>
    public static int Run(string[] args)
    {
        var swaps = args is [var count] ? int.Parse(count, CultureInfo.InvariantCulture) : DefaultSwaps;
        Play(WarmUpSwaps);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var started = Stopwatch.GetTimestamp();
        var (matching, state) = Play(swaps);
        var seconds = Stopwatch.GetElapsedTime(started).TotalSeconds;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;

        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"swaps/s: {swaps / seconds:F0}"));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"matching: {matching / (double)swaps:P1}"));
        Console.WriteLine($"bytes/swap: {bytes / swaps}");
        Console.WriteLine($"state: {state:x16}");
        return 0;
    }

    /// <summary>
    /// Returns how many swaps matched, and a hash of the last board and of the generator, the same for the same number of swaps.
    /// </summary>
    static (int Matching, ulong State) Play(int swaps)
    {
        var random = new RandomModel(Seed);
        var creator = new GemGridCreator();
        var grid = new GemGrid(creator.CreateGrid(random, GemGrid.DefaultRows, GemGrid.DefaultColumns, null), creator)
            .AttachDependencies(new NoAbilities());
        var matching = 0;
        for (var played = 0; played < swaps; played++)
        {
            if (TrySwap(grid, random)) matching++;
        }
        return (matching, Hash(grid, random));
    }

    static bool TrySwap(GemGrid grid, RandomModel random)
    {
        var (tile, pair) = DrawNeighbours(random);
        grid.SwapGems(tile, pair);
        var cascades = 0;
        while (grid.DoNextCascade(cascades + 1, null) is var cascade && cascade != default)
        {
            grid.DoPostCascadeTileShift(random, cascade.AllMatchedGemIndices);
            cascades++;
        }
        if (cascades == 0)
            grid.SwapGems(tile, pair);
        else
            grid.ShuffleIfNeeded(random, null);
        return cascades > 0;
    }

    static (GridIndex Tile, GridIndex Pair) DrawNeighbours(RandomModel random)
    {
        var right = random.Next(2);
        var below = 1 - right;
        var tile = new GridIndex(random.Next(GemGrid.DefaultRows - below), random.Next(GemGrid.DefaultColumns - right));
        return (tile, tile + new GridIndex(below, right));
    }

    static ulong Hash(GemGrid grid, RandomModel random)
    {
        const ulong prime = 1099511628211;
        var hash = 14695981039346656037 ^ (ulong)random.State;
        for (var row = 0; row < grid.Grid.Rows; row++)
        {
            for (var column = 0; column < grid.Grid.Columns; column++)
                hash = unchecked((hash ^ (ulong)grid.Grid.GetTileAt(row, column).Faction) * prime);
        }
        return hash;
    }
}
