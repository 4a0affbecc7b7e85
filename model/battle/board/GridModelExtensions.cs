/*
 * Makes a new GridModel from a readable grid: a GridModel goes to its own copy constructor, while
 * other implementations are read cell by cell.
 */
namespace Corvel.Model.Battle.Match3.Generic;

public static class GridModelExtensions
{
    public static GridModel<T> CopyGrid<T>(this IReadOnlyGridModel<T> grid)
    {
        if (grid is GridModel<T> model) return new GridModel<T>(model);
        var copy = new GridModel<T>(grid.Rows, grid.Columns);
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < grid.Columns; column++)
                copy.SetTileAt(grid.GetTileAt(row, column), row, column);
        }
        return copy;
    }
}
