namespace Corvel.Model.Battle.Match3;

using Corvel.Model.Battle.Match3.Generic;

/// <summary>
/// The bare colours of a board, on which runs are searched and swaps are tried. Searches look at every cell many times
/// a turn and rarely need the gems themselves.
/// </summary>
readonly ref struct GemColors
{
    public const int MinMatchSize = 3;

    /// <summary>What most boards need; a bigger one gets a buffer of its own.</summary>
    public const int BufferSize = 64;

    readonly Span<byte> colors;
    readonly int rows;
    readonly int columns;

    public GemColors(GridModel<Gem> grid, Span<byte> buffer)
    {
        var tiles = grid.Tiles;
        rows = grid.Rows;
        columns = grid.Columns;
        colors = tiles.Length <= buffer.Length ? buffer[..tiles.Length] : new byte[tiles.Length];
        for (var i = 0; i < tiles.Length; i++)
            colors[i] = (byte)tiles[i].Faction;
    }

    public void Swap(GridIndex tile, GridIndex pair)
    {
        ref var first = ref colors[tile.Row * columns + tile.Column];
        ref var second = ref colors[pair.Row * columns + pair.Column];
        (first, second) = (second, first);
    }

    /// <summary>The length of the row's run that begins exactly here; 0 when none does or it is too short to match.</summary>
    public int HorizontalMatchFrom(int row, int column) => MatchFrom(row * columns + column, 1, column, columns);

    /// <summary>The length of the column's run that begins exactly here; 0 when none does or it is too short to match.</summary>
    public int VerticalMatchFrom(int row, int column) => MatchFrom(row * columns + column, columns, row, rows);

    /// <summary>The column in which the row's run through this cell begins.</summary>
    public int StartOfRow(int row, int column) => column - CountBefore(row * columns + column, 1, column);

    /// <summary>The row in which the column's run through this cell begins.</summary>
    public int StartOfColumn(int row, int column) => row - CountBefore(row * columns + column, columns, row);

    public bool HasMatchThrough(GridIndex cell) =>
        HorizontalMatchFrom(cell.Row, StartOfRow(cell.Row, cell.Column)) > 0
        || VerticalMatchFrom(StartOfColumn(cell.Row, cell.Column), cell.Column) > 0;

    int MatchFrom(int index, int step, int position, int end)
    {
        var color = colors[index];
        if (position + MinMatchSize > end || colors[index + step] != color || colors[index + 2 * step] != color
            || (position > 0 && colors[index - step] == color))
        {
            return 0;
        }
        var length = MinMatchSize;
        while (position + length < end && colors[index + length * step] == color)
            length++;
        return length;
    }

    int CountBefore(int index, int step, int position)
    {
        var count = 0;
        while (count < position && colors[index - (count + 1) * step] == colors[index])
            count++;
        return count;
    }
}
