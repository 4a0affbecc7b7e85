namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Globalization;
using Corvel.Model;
using Corvel.Model.Battle.Match3;
using Orlend.Sdk.Math;

/// <summary>
/// Plays a bare gem board: swaps of random neighbours, with their cascades and refills. A swap counts only when it makes
/// a match; one that does not is taken back.
/// </summary>
static class SwapBenchmark
{
    const int WarmUpSwaps = 200_000;
    const long Seed = 1700000038000;

    public static int Run(string[] arguments)
    {
        var swaps = arguments is [var count] ? int.Parse(count, CultureInfo.InvariantCulture) : 1_000_000;
        Play(WarmUpSwaps);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var started = Stopwatch.GetTimestamp();
        var state = Play(swaps);
        var seconds = Stopwatch.GetElapsedTime(started).TotalSeconds;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;

        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"swaps/s: {swaps / seconds:F0}"));
        Console.WriteLine($"bytes/swap: {bytes / swaps}");
        Console.WriteLine($"state: {state:x16}");
        return 0;
    }

    /// <summary>Returns a hash of the last board and of the generator, the same for the same number of swaps.</summary>
    static ulong Play(int swaps)
    {
        var random = new RandomModel(Seed);
        var creator = new GemGridCreator();
        var grid = new GemGrid(creator.CreateGrid(random, GemGrid.DefaultRows, GemGrid.DefaultColumns, null), creator)
            .AttachDependencies(new NoAbilities());
        for (var played = 0; played < swaps;)
        {
            if (TrySwap(grid, random))
                played++;
        }
        return Hash(grid, random);
    }

    static bool TrySwap(GemGrid grid, RandomModel random)
    {
        var tile = new GridIndex(random.Next(GemGrid.DefaultRows), random.Next(GemGrid.DefaultColumns));
        var pair = tile + (random.Next(2) == 0 ? new GridIndex(0, 1) : new GridIndex(1, 0));
        if (!grid.Grid.IsIndexValid(pair))
            return false;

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
