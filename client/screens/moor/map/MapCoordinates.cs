namespace Corvel.UI.Adventure;

/// <summary>The model's tiles and the cells of the picture have the same numbers.</summary>
public static class MapCoordinates
{
    public static Cell ToCell(this TileIndex tile) => new(tile.X, tile.Y);

    public static TileIndex ToTileIndex(this Cell cell) => new(cell.X, cell.Y);
}
