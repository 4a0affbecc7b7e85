namespace Corvel.Model.Battle.Match3;

using System.Numerics;
using System.Runtime.Intrinsics;
using Corvel.Model.Battle.Match3.Generic;

/// <summary>Finds straight runs of three or more gems of one colour.</summary>
public static class LineMatchCollector
{
    const int MinMatchSize = 3;

    static readonly GridIndex _toRight = new(0, 1);
    static readonly GridIndex _toBelow = new(1, 0);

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
                    matches.Add(CreateHorizontalMatch(board, start, BitOperations.TrailingZeroCount(~(right >> column)) + 1));
                if ((vertical >> column & 1) != 0)
                    matches.Add(CreateVerticalMatch(board, start, CountDown(alikeBelow, start)));
            }
            alikeAbove = below;
        }
    }

    /// <summary>
    /// Adds the runs that go through either cell once the two have changed places: those through the first one, then what
    /// only the second one adds.
    /// </summary>
    public static void CollectMatchesOfSwap(
        GridModel<Gem> grid, GridIndex first, GridIndex second, List<MatchMetadata> matches)
    {
        grid.ThrowIfNull(nameof(grid));
        var board = new BoardAfterSwap(grid, first, second);
        ReadOnlySpan<GridIndex> cells = [first, second];
        foreach (var cell in cells)
        {
            var left = FindEndOfRun(board, cell, new GridIndex(0, -1));
            var length = FindEndOfRun(board, cell, _toRight).Column - left.Column + 1;
            if (length >= MinMatchSize && !IsMatched(matches, MatchType.Horizontal, left))
                matches.Add(CreateHorizontalMatch(board, left, length));

            var top = FindEndOfRun(board, cell, new GridIndex(-1, 0));
            length = FindEndOfRun(board, cell, _toBelow).Row - top.Row + 1;
            if (length >= MinMatchSize && !IsMatched(matches, MatchType.Vertical, top))
                matches.Add(CreateVerticalMatch(board, top, length));
        }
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

    static MatchMetadata CreateHorizontalMatch(BoardAfterSwap board, GridIndex start, int length) => new(
        MatchType.Horizontal, CopyRun(board, start, _toRight, length), start, start, verticalSize: 1, length);

    static MatchMetadata CreateVerticalMatch(BoardAfterSwap board, GridIndex start, int length) => new(
        MatchType.Vertical, CopyRun(board, start, _toBelow, length), start, start, verticalSize: length, length);

    static GemMap CopyRun(BoardAfterSwap board, GridIndex start, GridIndex step, int length)
    {
        var gems = new GemMap(length);
        for (var cell = start; gems.Count < length; cell += step)
            gems.Append(cell, board[cell]);
        return gems;
    }

    static bool IsMatched(List<MatchMetadata> matches, MatchType type, GridIndex start)
    {
        foreach (var match in matches)
        {
            if (match.MatchType == type && match.HorizontalStartPoint == start)
                return true;
        }
        return false;
    }
}
