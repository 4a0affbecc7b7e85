/*
 * Works out lists of cell indices from the size of a grid alone, without reading what lies in the
 * cells. Each call builds a new list, so a caller may change the result freely.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Lists the cells of a board that selectors speak of.</summary>
static class GemBoardCells
{
    /// <summary>Row by row from the top.</summary>
    public static List<GridIndex> GetAllCells<T>(this IReadOnlyGridModel<T> grid)
    {
        var cells = new List<GridIndex>(grid.Rows * grid.Columns);
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < grid.Columns; column++)
                cells.Add(new GridIndex(row, column));
        }
        return cells;
    }

    /// <summary>
    /// From left to right. The row is not checked against the grid, so the caller must pass one
    /// that exists.
    /// </summary>
    public static List<GridIndex> GetRow<T>(this IReadOnlyGridModel<T> grid, int row)
    {
        var cells = new List<GridIndex>(grid.Columns);
        for (var column = 0; column < grid.Columns; column++)
            cells.Add(new GridIndex(row, column));
        return cells;
    }

    /// <summary>
    /// From the top down, and like GetRow without a check of the index.
    /// </summary>
    public static List<GridIndex> GetColumn<T>(this IReadOnlyGridModel<T> grid, int column)
    {
        var cells = new List<GridIndex>(grid.Rows);
        for (var row = 0; row < grid.Rows; row++)
            cells.Add(new GridIndex(row, column));
        return cells;
    }

    /// <summary>The cells with everything up to <paramref name="range"/> steps away, each cell once, as they come first.</summary>
    public static List<GridIndex> GetSquaresAround<T>(this IReadOnlyGridModel<T> grid, List<GridIndex> centers, int range)
    {
        // Squares can overlap, and the set drops the repeats: with range 1, centers (0, 0) and (0,
        // 1) in the corner of a large board give four cells, then only (0, 2) and (1, 2).
        var cells = new OrderedSet<GridIndex>();
        foreach (var center in centers)
        {
            // Diagonal steps count as one, so range 1 covers up to nine cells and range 0 the
            // center alone.
            for (var row = center.Row - range; row <= center.Row + range; row++)
            {
                for (var column = center.Column - range; column <= center.Column + range; column++)
                {
                    // At the edges the square is cut off, not shifted.
                    if (grid.IsIndexValid(row, column)) cells.Add(new GridIndex(row, column));
                }
            }
        }
        return [.. cells];
    }
}
