/*
 * Stores a board in one flat array and turns row and column into a position in it. Reads, writes
 * and swaps by cell pass through ToArrayIndex, which throws outside the bounds, while Tiles
 * exposes the array itself without that check. The size is fixed at construction but the tiles can
 * change; equality covers both.
 */
namespace Corvel.Model.Battle.Match3.Generic;

/// <summary>A rectangle of tiles that refuses every access outside its bounds.</summary>
public sealed class GridModel<T> : IReadWriteGridModel<T>, IEquatable<GridModel<T>>
{
    /// <summary>Row by row from the top.</summary>
    readonly T[] _grid;

    public GridModel(int rows, int columns)
    {
        ThrowIfSizeIsNotPositive(rows, columns);
        Rows = rows;
        Columns = columns;
        _grid = new T[rows * columns];
    }

    /// <summary>Copies the tiles, which are listed row by row.</summary>
    public GridModel(T[] content, int rows, int columns)
    {
        content.ThrowIfNull(nameof(content));
        ThrowIfSizeIsNotPositive(rows, columns);
        if (content.Length != rows * columns)
        {
            throw new ArgumentException(
                $"Content size {content.Length} != rows * columns {rows * columns}, rows {rows}, columns {columns}");
        }
        Rows = rows;
        Columns = columns;
        // The spread builds a new array, so later writes here leave the caller's array alone. The
        // copying constructor relies on this, and so does Shuffle, which tries out moves on a
        // copy.
        _grid = [.. content];
    }

    public GridModel(GridModel<T> other) : this(other._grid, other.Rows, other.Columns)
    {
    }

    public int Rows { get; }

    public int Columns { get; }

    /// <summary>All tiles, row by row, for steps that go through the whole board.</summary>
    internal Span<T> Tiles => _grid;

    public T GetTileAt(int row, int column) => _grid[ToArrayIndex(row, column)];

    public T GetTileAt(GridIndex index) => GetTileAt(index.Row, index.Column);

    public void SetTileAt(T tile, int row, int column) => _grid[ToArrayIndex(row, column)] = tile;

    public void SetTileAt(T tile, GridIndex index) => SetTileAt(tile, index.Row, index.Column);

    public void SwapTiles(GridIndex tile, GridIndex pair)
    {
        // Both positions are checked before either tile is written, so a bad cell leaves the grid
        // unchanged.
        ref var first = ref _grid[ToArrayIndex(tile.Row, tile.Column)];
        ref var second = ref _grid[ToArrayIndex(pair.Row, pair.Column)];
        (first, second) = (second, first);
    }

    /// <summary>
    /// The cast turns a negative number into a huge one, so one comparison covers both ends: -1
    /// becomes 4294967295, which is never below Rows.
    /// </summary>
    public bool IsIndexValid(int row, int column) => (uint)row < (uint)Rows && (uint)column < (uint)Columns;

    public bool IsIndexValid(GridIndex index) => IsIndexValid(index.Row, index.Column);

    public bool Equals(GridModel<T>? other) =>
        other is not null && Rows == other.Rows && Columns == other.Columns && _grid.AsSpan().SequenceEqual(other._grid);

    public override bool Equals(object? obj) => Equals(obj as GridModel<T>);

    /// <summary>
    /// Hashes the size alone, since tiles can change and the hash must stay the same while a grid
    /// is a key. Equal grids still hash alike, but all grids of one size collide.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(Rows, Columns);

    /// <summary>
    /// With 7 columns, row 2 and column 3 give 17. Unchecked, row 0 and column 7 would silently
    /// reach the first tile of row 1.
    /// </summary>
    int ToArrayIndex(int row, int column) =>
        IsIndexValid(row, column) ? row * Columns + column : throw OutOfBounds(row, column);

    IndexOutOfRangeException OutOfBounds(int row, int column) =>
        new($"Row {row} columns {column} is out of bounds. Actual bounds Rows{Rows} Columns {Columns}");

    /// <summary>
    /// Each side is tested alone, as -2 times -3 would pass for a size of 6. Zero is refused too.
    /// </summary>
    static void ThrowIfSizeIsNotPositive(int rows, int columns)
    {
        if (rows <= 0) throw new ArgumentException($"Rows {rows} is negative");
        if (columns <= 0) throw new ArgumentException($"Columns {columns} is negative");
    }
}
