namespace Corvel.Model.CoordMath;

/// <summary>A tile of the hexagonal map: its place on a line of tiles, and the line.</summary>
public readonly record struct TileIndex(int X, int Y) : IComparable<TileIndex>
{
    /// <summary>1 on the lines that stand half a tile further right.</summary>
    public int GetColumnParity() => Y & 1;

    public int CompareTo(TileIndex other) => (X, Y).CompareTo((other.X, other.Y));

    /// <summary>Also the form in which the tags of game events name a tile.</summary>
    public override string ToString() => $"({X},{Y})";

    public static bool operator <(TileIndex a, TileIndex b) => a.CompareTo(b) < 0;

    public static bool operator >(TileIndex a, TileIndex b) => a.CompareTo(b) > 0;

    public static bool operator <=(TileIndex a, TileIndex b) => a.CompareTo(b) <= 0;

    public static bool operator >=(TileIndex a, TileIndex b) => a.CompareTo(b) >= 0;

    public static TileIndex operator +(TileIndex a, TileIndex b) => unchecked(new(a.X + b.X, a.Y + b.Y));

    public static TileIndex operator -(TileIndex a, TileIndex b) => unchecked(new(a.X - b.X, a.Y - b.Y));
}
