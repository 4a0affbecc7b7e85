namespace Corvel.Model.Battle.Match3;

using System.Numerics;
using System.Runtime.Intrinsics;

/// <summary>Finds straight runs of three or more gems of one colour.</summary>
public static class LineMatchCollector
{
    /// <summary>Each of two cells lies in one row and one column.</summary>
    public const int MaxRunsOfSwap = 4;

    const int MinMatchSize = 3;

    /// <summary>
    /// Adds every run of the board, ordered by the cell in which it begins; of two that share it the horizontal one is first.
    /// </summary>
    public static void CollectMatches(GridModel<Gem> grid, List<MatchMetadata> matches)
    {
        grid.ThrowIfNull(nameof(grid));
        Span<ulong> alikeRight = stackalloc ulong[grid.Rows];
        Span<ulong> alikeBelow = stackalloc ulong[grid.Rows + 1];
        FindAlikeNeighbours(grid, alikeRight, alikeBelow);

        var board = new BoardAfterSwap(grid);
        var alikeAbove = 0UL;
        for (var row = 0; row < grid.Rows; row++)
        {
            var (right, below) = (alikeRight[row], alikeBelow[row]);
            var horizontal = right & (right >> 1) & ~(right << 1);
            var vertical = below & alikeBelow[row + 1] & ~alikeAbove;
            for (var starts = horizontal | vertical; starts != 0; starts &= starts - 1)
            {
                var column = BitOperations.TrailingZeroCount(starts);
                var start = new GridIndex(row, column);
                if ((horizontal >> column & 1) != 0)
                    matches.Add(CreateMatch(board, new(MatchType.Horizontal, start, BitOperations.TrailingZeroCount(~(right >> column)) + 1)));
                if ((vertical >> column & 1) != 0)
                    matches.Add(CreateMatch(board, new(MatchType.Vertical, start, CountDown(alikeBelow, start))));
            }
            alikeAbove = below;
        }
    }

    /// <summary>
    /// Finds the runs that go through either of the swapped cells: those through the first one, then what only the second one
    /// adds.
    /// </summary>
    /// <param name="runs">Takes them; there are at most <see cref="MaxRunsOfSwap"/>.</param>
    internal static int FindRunsOfSwap(BoardAfterSwap board, GemColors colors, Span<LineRun> runs)
    {
        var count = 0;
        AddRunsThrough(board, colors, board.First, board.Second, runs, ref count);
        AddRunsThrough(board, colors, board.Second, board.First, runs, ref count);
        return count;
    }

    internal static MatchMetadata CreateMatch(BoardAfterSwap board, LineRun run)
    {
        var gems = new GemMap(run.Length);
        for (var i = 0; i < run.Length; i++)
            gems.Append(run[i], board[run[i]]);
        var verticalSize = run.Type == MatchType.Vertical ? run.Length : 1;
        return new MatchMetadata(run.Type, gems, run.Start, run.Start, verticalSize, run.Length);
    }

    /// <summary>
    /// Notes for each row in which columns a gem has the colour of its neighbour, one bit for each column. Every swap
    /// searches the whole board several times, so whole rows are compared at once.
    /// </summary>
    static void FindAlikeNeighbours(GridModel<Gem> grid, Span<ulong> alikeRight, Span<ulong> alikeBelow)
    {
        var tiles = (ReadOnlySpan<Gem>)grid.Tiles;
        Span<byte> colors = stackalloc byte[tiles.Length + grid.Columns + 2 * Vector128<byte>.Count];
        for (var i = 0; i < tiles.Length; i++)
            colors[i] = (byte)tiles[i].Faction;

        var lastColumn = 1UL << (grid.Columns - 1);
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < grid.Columns; column += Vector128<byte>.Count)
            {
                var first = row * grid.Columns + column;
                var here = Vector128.Create<byte>(colors[first..]);
                var right = Vector128.Equals(here, Vector128.Create<byte>(colors[(first + 1)..]));
                var below = Vector128.Equals(here, Vector128.Create<byte>(colors[(first + grid.Columns)..]));
                alikeRight[row] |= (ulong)right.ExtractMostSignificantBits() << column;
                alikeBelow[row] |= (ulong)below.ExtractMostSignificantBits() << column;
            }
            alikeRight[row] &= lastColumn - 1;
            alikeBelow[row] &= lastColumn | (lastColumn - 1);
        }
        alikeBelow[grid.Rows - 1] = 0;
    }

    static int CountDown(ReadOnlySpan<ulong> alikeBelow, GridIndex start)
    {
        var length = 1;
        while ((alikeBelow[start.Row + length - 1] >> start.Column & 1) != 0)
            length++;
        return length;
    }

    /// <param name="pair">The cell with which this one changes places: the colours do not know of it.</param>
    static void AddRunsThrough(
        BoardAfterSwap board, GemColors colors, GridIndex cell, GridIndex pair, Span<LineRun> runs, ref int count)
    {
        var color = (int)board[cell].Faction;
        var gone = (int)board[pair].Faction == color ? GridIndex.InvalidGridIndex : pair;

        var row = colors.Mask(cell.Row, color) | 1UL << cell.Column;
        if (gone.Row == cell.Row) row &= ~(1UL << gone.Column);
        var toLeft = BitOperations.LeadingZeroCount(~(row << (63 - cell.Column))) - 1;
        var toRight = BitOperations.TrailingZeroCount(~(row >> cell.Column)) - 1;
        AddRun(new LineRun(MatchType.Horizontal, new(cell.Row, cell.Column - toLeft), toLeft + 1 + toRight), runs, ref count);

        var (top, bottom) = (cell.Row, cell.Row);
        while (colors.Has(color, top - 1, cell.Column) && !IsGone(top - 1))
            top--;
        while (colors.Has(color, bottom + 1, cell.Column) && !IsGone(bottom + 1))
            bottom++;
        AddRun(new LineRun(MatchType.Vertical, new(top, cell.Column), bottom - top + 1), runs, ref count);

        bool IsGone(int row) => gone == new GridIndex(row, cell.Column);
    }

    static void AddRun(LineRun run, Span<LineRun> runs, ref int count)
    {
        if (run.Length >= MinMatchSize && !runs[..count].Contains(run)) runs[count++] = run;
    }
}
