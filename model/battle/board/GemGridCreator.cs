namespace Corvel.Model.Battle.Match3;

using System.Diagnostics;

/// <summary>
/// Makes, refills and shuffles gem boards. Device and service must build the same board from the same seed, so the
/// number of draws, their bounds and their order are part of the rules.
/// </summary>
public sealed class GemGridCreator
{
    const int MinGridSize = 3;

    /// <summary>Searches keep one bit for each column of a row.</summary>
    const int MaxGridSize = 64;

    const int MaxExtraGrids = 10;
    const int MaxShuffles = 20;
    const int NoColor = -1;

    static readonly int ColorCount = Enum.GetValues<FactionColor>().Length;

    readonly GemGridBuffer? _fillBuffer;

    public GemGridCreator()
    {
    }

    public GemGridCreator(GemGridBuffer gemGridBuffer)
    {
        gemGridBuffer.ThrowIfNull(nameof(gemGridBuffer));
        _fillBuffer = gemGridBuffer;
    }

    /// <summary>A designed board. It may hold matches, which the first turn resolves, but must allow a swap.</summary>
    public GridModel<Gem> CreateGrid(Gem[] tiles, int rows, int columns)
    {
        tiles.ThrowIfNull(nameof(tiles));
        rows.ThrowIfMoreThan(MaxGridSize, nameof(rows));
        columns.ThrowIfMoreThan(MaxGridSize, nameof(columns));
        var grid = new GridModel<Gem>(tiles, rows, columns);
        if (!AllowedPermutationsResolver.HasAllowedPermutation(grid))
            throw new GemGridException("Provided board contains no allowed match-3 permutations. ");
        return grid;
    }

    /// <summary>A random board without matches on which at least one swap makes a match.</summary>
    public GridModel<Gem> CreateGrid(IRandomModel randomModel, int rows, int columns, ILoggingService? logger)
    {
        if (rows < MinGridSize) throw new ArgumentException($"Rows {rows} is less than min grid size {MinGridSize}");
        if (columns < MinGridSize)
            throw new ArgumentException($"Columns {columns} is less than min grid size {MinGridSize}");
        randomModel.ThrowIfNull(nameof(randomModel));

        for (var iteration = 1; iteration <= MaxExtraGrids + 1; iteration++)
        {
            var made = iteration;
            var grid = new GridModel<Gem>(rows, columns);
            FillBoardWithoutMatches(grid, randomModel, logger);
            var swaps = new AllowedPermutationsResolver(grid, onlyFirst: true, logger).AllowedPermutations.Count;
            if (swaps > 0)
            {
                logger?.Trace(() => $"Took {made} iteration to fill the board with {swaps} successful permutations. "
                    + $"RandomSeed is {randomModel.Seed}");
                return grid;
            }
            logger?.Info(() => $"Random grid has no permutations, iteration {made}");
        }
        throw new GemGridException("Couldn't produce a board without at least one match ready group "
            + $"given {MaxExtraGrids} max iterations. Random model seed {randomModel.Seed}");
    }

    /// <summary>Puts a new gem into each cell and returns them in the order of the cells. They may make new matches.</summary>
    public GemMap FillEmptyTiles(GridModel<Gem> grid, IReadOnlyList<GridIndex> fillIndices, IRandomModel randomModel)
    {
        grid.ThrowIfNull(nameof(grid));
        fillIndices.ThrowIfNull(nameof(fillIndices));
        randomModel.ThrowIfNull(nameof(randomModel));
        var spawned = new GemMap(fillIndices.Count);
        for (var i = 0; i < fillIndices.Count; i++)
        {
            var cell = fillIndices[i];
            if (_fillBuffer is null || !_fillBuffer.TryGetColumnBufferValue(cell.Column, out var color))
                color = (FactionColor)randomModel.Next(ColorCount);
            var gem = new Gem(color);
            grid.SetTileAt(gem, cell);
            spawned.Append(cell, gem);
        }
        return spawned;
    }

    /// <summary>
    /// Rearranges the gems so that nothing matches and at least one swap does. Returns one move for each cell, row by row.
    /// </summary>
    public static List<TileShift<Gem>> Shuffle(GridModel<Gem> grid, IRandomModel randomModel, ILoggingService? logger)
    {
        grid.ThrowIfNull(nameof(grid));
        randomModel.ThrowIfNull(nameof(randomModel));
        var started = Stopwatch.GetTimestamp();
        for (var attempt = 1; attempt <= MaxShuffles; attempt++)
        {
            var copy = new GridModel<Gem>(grid);
            var moves = AssignGemsAndGetShuffleShift(copy, DrawGemsInRandomOrder(grid, randomModel));
            if (moves is null || !AllowedPermutationsResolver.HasAllowedPermutation(copy)) continue;
            foreach (var move in moves)
                grid.SetTileAt(move.TileModel, move.To);
            var attempts = attempt;
            logger?.Trace(() => $"Filling the board took {Milliseconds(started)} ms with {attempts} attempts");
            return moves;
        }
        logger?.Trace(() => $"Filling the board was a failure MAX ATTEMPTS {Milliseconds(started)} ms");
        throw new GemGridException("Couldn't shuffle board without at least one match and no automatic matches. "
            + $"Shuffle attempt was run: {MaxShuffles} times. Random model seed {randomModel.Seed}");
    }

    /// <summary>
    /// Draws once for each cell. A colour that would complete a line gives way to the following one, so that the number of
    /// draws never depends on their outcome.
    /// </summary>
    static void FillBoardWithoutMatches(GridModel<Gem> grid, IRandomModel randomModel, ILoggingService? logger)
    {
        var started = Stopwatch.GetTimestamp();
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < grid.Columns; column++)
            {
                var (above, left) = FindBannedColors(grid, row, column);
                var color = randomModel.Next(ColorCount);
                while (color == above || color == left)
                    color = (color + 1) % ColorCount;
                grid.SetTileAt(new Gem((FactionColor)color), row, column);
            }
        }
        logger?.Trace(() => $"Filling the board took {Milliseconds(started)} ms");
    }

    static List<GridGem> DrawGemsInRandomOrder(GridModel<Gem> grid, IRandomModel randomModel)
    {
        var gems = new List<GridGem>();
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < grid.Columns; column++)
                gems.Add(new GridGem(new GridIndex(row, column), grid.GetTileAt(row, column)));
        }
        var drawn = new List<GridGem>(gems.Count);
        while (gems.Count > 0)
            drawn.Add(randomModel.GetRandomElement(gems, remove: true));
        return drawn;
    }

    /// <summary>Gives each cell the first gem that completes no line; null when a cell finds none.</summary>
    static List<TileShift<Gem>>? AssignGemsAndGetShuffleShift(GridModel<Gem> grid, List<GridGem> availableGemsRandomized)
    {
        var moves = new List<TileShift<Gem>>(availableGemsRandomized.Count);
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < grid.Columns; column++)
            {
                var (above, left) = FindBannedColors(grid, row, column);
                var chosen = availableGemsRandomized.FindIndex(
                    candidate => (int)candidate.Gem.Faction != above && (int)candidate.Gem.Faction != left);
                if (chosen < 0) return null;
                var (from, gem) = availableGemsRandomized[chosen];
                availableGemsRandomized.RemoveAt(chosen);
                moves.Add(new TileShift<Gem>(from, new GridIndex(row, column), gem));
                grid.SetTileAt(gem, row, column);
            }
        }
        return moves;
    }

    /// <summary>The colours that would complete a line with the two gems above and with the two to the left.</summary>
    static (int Above, int Left) FindBannedColors(GridModel<Gem> grid, int row, int column) => (
        row >= 2 ? SharedColor(grid.GetTileAt(row - 2, column), grid.GetTileAt(row - 1, column)) : NoColor,
        column >= 2 ? SharedColor(grid.GetTileAt(row, column - 2), grid.GetTileAt(row, column - 1)) : NoColor);

    static int SharedColor(Gem first, Gem second) => first.Faction == second.Faction ? (int)first.Faction : NoColor;

    static long Milliseconds(long started) => (long)Stopwatch.GetElapsedTime(started).TotalMilliseconds;
}
