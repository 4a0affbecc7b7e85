namespace Corvel.ChapterMap;

using System.Numerics;

/// <summary>The geometry of roads.</summary>
public static class Utility
{
    const float Smallest = 1e-5f;

    public static Vector2 EvaluateQuadratic(Vector2 a, Vector2 b, Vector2 c, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return Vector2.Lerp(Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), t);
    }

    public static Vector2 EvaluateCubic(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return Vector2.Lerp(EvaluateQuadratic(a, b, c, t), EvaluateQuadratic(b, c, d, t), t);
    }

    public static Vector2 ControlPoint(Vector2 p1, Vector2 p2, float controlDist) => p1 + (p2 - p1) / controlDist;

    /// <summary>The direction alone; nothing for what has none.</summary>
    public static Vector2 Normalised(Vector2 way) => way.Length() is var length && length > Smallest ? way / length : Vector2.Zero;

    /// <summary>Where the lines between the first two and the last two points cross. Lines in one direction never do.</summary>
    public static bool FindLineIntersection(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4, out Vector2 intersection)
    {
        intersection = default;
        Vector2 a = p2 - p1, b = p3 - p4, c = p1 - p3;
        var f = a.Y * b.X - a.X * b.Y;
        if (f == 0) return false;
        float along = (c.X * b.Y - c.Y * b.X) / f, across = (a.X * c.Y - a.Y * c.X) / f;
        if (along is < 0 or > 1 || across is < 0 or > 1) return false;
        intersection = p1 + a * along;
        return true;
    }
}
