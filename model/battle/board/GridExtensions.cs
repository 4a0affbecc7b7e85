/*
 * Adds helpers to grids, cells and gems at cells: copying, comparing and guarding. The grid
 * helpers read tiles through GetTileAt and change nothing, and they compare tiles with the default
 * comparer of the tile type. The guards return nothing and throw when a cell fails their check.
 */
namespace Corvel.Model;

public static partial class CommonModelExtensions
{
    /// <summary>Every cell with its tile, row by row: the picture of a board at one moment.</summary>
    public static Dictionary<GridIndex, T> CopyFullGrid<T>(this IReadOnlyGridModel<T> grid)
    {
        grid.ThrowIfNull(nameof(grid));
        // The capacity is the exact number of cells, so the dictionary need not grow while it
        // fills.
        var copy = new Dictionary<GridIndex, T>(grid.Rows * grid.Columns);
        for (var row = 0; row < grid.Rows; row++)
        for (var column = 0; column < grid.Columns; column++)
            copy.Add(new(row, column), grid.GetTileAt(row, column));
        return copy;
    }

    public static bool GridEquals<T>(this IReadOnlyGridModel<T>? grid, IReadOnlyGridModel<T>? other)
    {
        if (ReferenceEquals(grid, other)) return true;
        // Two nulls have already passed as equal, so a single null means unequal. Comparing the
        // sizes first tells a 2 by 3 grid from a 3 by 2 one and keeps the loop inside both grids.
        if (grid is null || other is null || grid.Rows != other.Rows || grid.Columns != other.Columns) return false;
        for (var row = 0; row < grid.Rows; row++)
        for (var column = 0; column < grid.Columns; column++)
        {
            if (!EqualityComparer<T>.Default.Equals(grid.GetTileAt(row, column), other.GetTileAt(row, column)))
                return false;
        }
        return true;
    }

    public static bool AreTwoTilesEqual<T>(this IReadOnlyGridModel<T> grid, GridIndex lhs, GridIndex rhs) =>
        EqualityComparer<T>.Default.Equals(grid.GetTileAt(lhs), grid.GetTileAt(rhs));

    /// <summary>
    /// Needs the grid for its upper limits: with 8 rows, row 7 passes and row 8 throws.
    /// </summary>
    public static void ThrowIfOutOfBounds<T>(this GridIndex index, IReadOnlyGridModel<T> grid)
    {
        if (index.Row < 0 || index.Row >= grid.Rows) throw new IndexOutOfRangeException($"{index} row out of bounds");
        if (index.Column < 0 || index.Column >= grid.Columns)
            throw new IndexOutOfRangeException($"{index} column out of bounds");
    }

    public static void ThrowIfNegative(this GridIndex index)
    {
        if (index.Row < 0) throw new ArgumentException($"Negative rows {index.Row} are not supported");
        if (index.Column < 0) throw new ArgumentException($"Negative columns {index.Column} are not supported");
    }

    public static void ThrowIfInvalid(this GridIndex index)
    {
        if (!index.IsValid) throw new ArgumentException("An invalid GridIndex is not supported");
    }

    /// <summary>
    /// Checks the cell only; the gem is not looked at.
    /// </summary>
    public static void ThrowIfInvalid(this GridGem gridGem) => gridGem.GridIndex.ThrowIfInvalid();
}
