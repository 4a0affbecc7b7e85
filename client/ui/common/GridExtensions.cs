namespace Corvel.Extensions;

using System.Numerics;

/// <summary>Lays the cells of the rules on a grid of the world: columns go to the right, rows go down.</summary>
public static class GridExtensions
{
    public static Cell ToPlexaGrid(this GridIndex index) => new(index.Column, -index.Row);

    /// <summary>The middle of a cell in the world.</summary>
    public static Vector3 GetTilePositionWorld(this CellGrid grid, GridIndex index)
    {
        ArgumentNullException.ThrowIfNull(grid);
        return grid.CenterOf(index.ToPlexaGrid());
    }

    public static Vector3 GetTilePositionWorld(this CellGrid grid, int row, int column) => grid.GetTilePositionWorld(new GridIndex(row, column));

    /// <summary>The middle and the half size of a box of cells.</summary>
    public static (Vector3 Center, Vector3 Extents) ToWorldBounds(this CellGrid grid, BoundingBox box)
    {
        var (min, max) = (grid.GetTilePositionWorld(box.Min), grid.GetTilePositionWorld(box.Max));
        return ((min + max) / 2, (Vector3.Abs(max - min) + new Vector3(grid.CellSize, 0)) / 2);
    }
}
