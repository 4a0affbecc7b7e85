namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>The model's tiles and the cells of the picture have the same numbers.</summary>
public static class CoordinateConversions
{
    public static Cell ToCell(this TileIndex tile) => new(tile.X, tile.Y);

    public static TileIndex ToTileIndex(this Cell cell) => new(cell.X, cell.Y);

    /// <summary>The middle of a tile. All sheets of the land lie on one grid.</summary>
    public static Vector3 TileIndexToWorldPosition(this CellGrid grid, TileIndex tile) => grid.CenterOf(tile.ToCell());
}
