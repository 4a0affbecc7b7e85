namespace Corvel.Model.Battle.Match3;

using System.Numerics;
using System.Runtime.Intrinsics;

/// <summary>Finds straight runs of three or more gems of one colour.</summary>
public static class LineMatchCollector
{
    /// <summary>Each of two cells lies in one row and one column.</summary>
    public const int MaxRunsOfSwap = 4;

    const int MinMatchSize = 3;

    static readonly GridIndex ToRight = new(0, 1);
    static readonly GridIndex ToBelow = new(1, 0);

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
    internal static int FindRunsOfSwap(BoardAfterSwap board, Span<LineRun> runs)
    {
        var count = 0;
        ReadOnlySpan<GridIndex> cells = [board.First, board.Second];
        foreach (var cell in cells)
        {
            var left = FindEndOfRun(board, cell, new GridIndex(0, -1));
            AddRun(new LineRun(MatchType.Horizontal, left, FindEndOfRun(board, cell, ToRight).Column - left.Column + 1), runs, ref count);
            var top = FindEndOfRun(board, cell, new GridIndex(-1, 0));
            AddRun(new LineRun(MatchType.Vertical, top, FindEndOfRun(board, cell, ToBelow).Row - top.Row + 1), runs, ref count);
        }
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

    /// <summary>The last cell in this direction up to which all gems have the colour of the first.</summary>
    static GridIndex FindEndOfRun(BoardAfterSwap board, GridIndex cell, GridIndex step)
    {
        var color = board[cell].Faction;
        while (board.Contains(cell + step) && board[cell + step].Faction == color)
            cell += step;
        return cell;
    }

    static void AddRun(LineRun run, Span<LineRun> runs, ref int count)
    {
        if (run.Length >= MinMatchSize && !runs[..count].Contains(run))
            runs[count++] = run;
    }
}
