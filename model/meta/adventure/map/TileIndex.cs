namespace Corvel.Model.CoordMath;

/// <summary>A tile of the hexagonal map: its place on a line of tiles, and the line.</summary>
public readonly struct TileIndex : IEquatable<TileIndex>, IComparable<TileIndex>
{
    public TileIndex(int x, int y)
    {
        X = x;
        Y = y;
    }

    public int X { get; init; }

    public int Y { get; init; }

    /// <summary>1 on the lines that stand half a tile further right.</summary>
    public int GetColumnParity() => Y & 1;

    public bool Equals(TileIndex other) => X == other.X && Y == other.Y;

    public override bool Equals(object? obj) => obj is TileIndex other && Equals(other);

    public override int GetHashCode() => unchecked(X * Y);

    public int CompareTo(TileIndex other) => (X, Y).CompareTo((other.X, other.Y));

    /// <summary>Also the form in which the tags of game events name a tile.</summary>
    public override string ToString() => $"({X},{Y})";

    public static bool operator ==(TileIndex a, TileIndex b) => a.Equals(b);

    public static bool operator !=(TileIndex a, TileIndex b) => !a.Equals(b);

    public static bool operator <(TileIndex a, TileIndex b) => a.CompareTo(b) < 0;

    public static bool operator >(TileIndex a, TileIndex b) => a.CompareTo(b) > 0;

    public static bool operator <=(TileIndex a, TileIndex b) => a.CompareTo(b) <= 0;

    public static bool operator >=(TileIndex a, TileIndex b) => a.CompareTo(b) >= 0;

    public static TileIndex operator +(TileIndex a, TileIndex b) => unchecked(new(a.X + b.X, a.Y + b.Y));

    public static TileIndex operator -(TileIndex a, TileIndex b) => unchecked(new(a.X - b.X, a.Y - b.Y));
}
