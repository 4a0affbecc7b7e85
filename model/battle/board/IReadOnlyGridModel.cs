namespace Corvel.Model.Battle.Match3.Generic;

/// <summary>A rectangle of tiles. Row 0 is the top row.</summary>
public interface IReadOnlyGridModel<T>
{
    int Rows { get; }

    int Columns { get; }

    T GetTileAt(int row, int column);

    T GetTileAt(GridIndex index);

    bool IsIndexValid(GridIndex index);

    bool IsIndexValid(int row, int column);
}
