namespace Corvel.Engine;

/// <summary>Smooth hills and valleys without end, always the same.</summary>
public static class Noise
{
    /// <summary>The height at a point, from 0 to 1; 0.5 wherever both coordinates are whole numbers.</summary>
    public static float At(float x, float y)
    {
        var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (dx, dy) = (x - column, y - row);
        var (u, v) = (Smooth(dx), Smooth(dy));
        var lower = float.Lerp(Slope(column, row, dx, dy), Slope(column + 1, row, dx - 1, dy), u);
        var upper = float.Lerp(Slope(column, row + 1, dx, dy - 1), Slope(column + 1, row + 1, dx - 1, dy - 1), u);
        return Math.Clamp(0.5f + float.Lerp(lower, upper, v) * 0.7071f, 0, 1);
    }

    /// <summary>A number for each cell that shares nothing with those of its neighbours: the seed for whatever is drawn at random there.</summary>
    public static int Seed(int column, int row)
    {
        var hash = unchecked((uint)column * 0x9E3779B1 ^ (uint)row * 0x85EBCA77);
        hash ^= hash >> 15;
        hash = unchecked(hash * 0x2C1B3C6D);
        return unchecked((int)(hash ^ hash >> 12));
    }

    static float Smooth(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    /// <summary>The height that the slope of one corner gives at a distance from it.</summary>
    static float Slope(int column, int row, float dx, float dy)
    {
        var (sin, cos) = MathF.SinCos((Seed(column, row) & 0xFFFF) * (MathF.Tau / 0x10000));
        return cos * dx + sin * dy;
    }
}
