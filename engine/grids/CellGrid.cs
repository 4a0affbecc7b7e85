namespace Corvel.Engine;

using System.Numerics;

/// <summary>
/// Divides the plane of its object into cells without end. Rows of hexagons stand on their points and overlap by a quarter
/// of their height; every odd row is shifted by half a cell to the right.
/// </summary>
public sealed class CellGrid : Component
{
    const float HexRowHeight = 0.75f;

    public CellShape Shape { get; set; }
    public Vector2 CellSize { get; set; } = Vector2.One;

    /// <summary>The middle of a cell.</summary>
    public Vector3 CenterOf(Cell cell) => ToWorld(LocalCenter(cell));

    /// <summary>The cell that a point of the world lies in.</summary>
    public Cell WorldToCell(Vector3 point)
    {
        var local = Vector3.Transform(point, Owner.WorldToLocal);
        var place = new Vector2(local.X, local.Y) / CellSize;
        return Shape == CellShape.Hexagon ? NearestHexagon(place) : new((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
    }

    Vector3 ToWorld(Vector2 local) => Vector3.Transform(new Vector3(local, 0), Owner.WorldMatrix);

    /// <summary>As the object that carries the grid sees it.</summary>
    internal Vector2 LocalCenter(Cell cell) => CellSize * (Shape == CellShape.Hexagon ? HexCenter(cell) : new Vector2(cell.X + 0.5f, cell.Y + 0.5f));

    /// <summary>In units of the cell's size.</summary>
    static Vector2 HexCenter(Cell cell) => new(cell.X + (cell.Y & 1) * 0.5f, cell.Y * HexRowHeight);

    /// <summary>A point lies in the hexagon whose centre is nearest; only two rows can hold it.</summary>
    static Cell NearestHexagon(Vector2 place)
    {
        var lower = (int)MathF.Floor(place.Y / HexRowHeight);
        var (below, above) = (InRow(lower, place), InRow(lower + 1, place));
        return Distance(below, place) <= Distance(above, place) ? below : above;
    }

    static Cell InRow(int row, Vector2 place) => new((int)MathF.Floor(place.X - (row & 1) * 0.5f + 0.5f), row);

    /// <summary>Measured as if the hexagon were regular, however the cells are stretched.</summary>
    static float Distance(Cell cell, Vector2 place) => ((HexCenter(cell) - place) * new Vector2(MathF.Sqrt(3) / 2, 1)).LengthSquared();
}
