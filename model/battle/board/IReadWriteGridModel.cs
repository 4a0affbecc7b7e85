/*
 * Adds writing to the readable grid, by index or by row and column.
 */
namespace Corvel.Model.Battle.Match3.Generic;

public interface IReadWriteGridModel<T> : IReadOnlyGridModel<T>
{
    void SetTileAt(T tile, GridIndex index);

    void SetTileAt(T tile, int row, int column);
}
