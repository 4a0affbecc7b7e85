namespace Corvel.Model.CoordMath;

/// <summary>How many tiles a line has, and how many lines there are.</summary>
public readonly record struct MapSize
{
    public MapSize(int width, int height)
    {
        width.ThrowIfNegative(nameof(width));
        height.ThrowIfNegative(nameof(height));
        Width = width;
        Height = height;
    }

    public int Width { get; }

    public int Height { get; }
}
