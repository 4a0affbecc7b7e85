namespace Corvel.Model.Battle.Match3.Generic;

/// <summary>Moves the tiles of a column up to close the gaps that a cascade left.</summary>
public sealed class TileShifter<T>
{
    readonly GridModel<T> _grid;
    readonly bool[] _removed;
    readonly List<int> _columns = [];
    readonly List<GridIndex> _emptyIndices = [];

    public TileShifter(GridModel<T> grid)
    {
        grid.ThrowIfNull(nameof(grid));
        _grid = grid;
        _removed = new bool[grid.Rows * grid.Columns];
    }

    /// <summary>
    /// The cells that the last shift left to be refilled, which draws by chance in this order: columns as the removed
    /// cells first named them, rows from the top. They keep their old tiles until then.
    /// </summary>
    public IReadOnlyList<GridIndex> EmptyIndices => _emptyIndices;

    /// <summary>Closes the gaps and returns the moves, in the order of <see cref="EmptyIndices"/>.</summary>
    public IReadOnlyList<TileShift<T>> CloseGaps(IReadOnlyList<GridIndex> removedIndices)
    {
        removedIndices.ThrowIfNull(nameof(removedIndices));
        MarkRemoved(removedIndices);
        _emptyIndices.Clear();
        var moves = new TileShift<T>[CountMoves()];
        var made = 0;
        foreach (var column in _columns)
            CloseColumn(column, moves, ref made);
        return moves;
    }

    void MarkRemoved(IReadOnlyList<GridIndex> removedIndices)
    {
        for (var i = 0; i < removedIndices.Count; i++)
        {
            if (!_grid.IsIndexValid(removedIndices[i]))
                throw new IndexOutOfRangeException(removedIndices[i].ToString());
        }

        Array.Clear(_removed);
        _columns.Clear();
        for (var i = 0; i < removedIndices.Count; i++)
        {
            var (row, column) = (removedIndices[i].Row, removedIndices[i].Column);
            _removed[row * _grid.Columns + column] = true;
            if (!_columns.Contains(column)) _columns.Add(column);
        }
    }

    int CountMoves()
    {
        var moves = 0;
        foreach (var column in _columns)
        {
            var hasGap = false;
            for (var cell = column; cell < _removed.Length; cell += _grid.Columns)
            {
                if (_removed[cell])
                    hasGap = true;
                else if (hasGap)
                    moves++;
            }
        }
        return moves;
    }

    void CloseColumn(int column, TileShift<T>[] moves, ref int made)
    {
        var tiles = _grid.Tiles;
        var free = 0;
        for (var row = 0; row < _grid.Rows; row++)
        {
            var from = row * _grid.Columns + column;
            if (_removed[from]) continue;
            if (row != free)
            {
                tiles[free * _grid.Columns + column] = tiles[from];
                moves[made++] = new TileShift<T>(new GridIndex(row, column), new GridIndex(free, column), tiles[from]);
            }
            free++;
        }
        for (; free < _grid.Rows; free++)
            _emptyIndices.Add(new GridIndex(free, column));
    }
}
