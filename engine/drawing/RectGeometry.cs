namespace Corvel.Engine;

using System.Numerics;

/// <summary>What happens to upright rectangles in a turned world.</summary>
static class RectGeometry
{
    /// <summary>The upright rectangle around this one after a move.</summary>
    public static Rect Around(this Rect rect, in Matrix4x4 matrix)
    {
        var a = Vector2.Transform(rect.Min, matrix);
        var b = Vector2.Transform(rect.Max, matrix);
        var c = Vector2.Transform(new(rect.X, rect.YMax), matrix);
        var d = Vector2.Transform(new(rect.XMax, rect.Y), matrix);
        return Rect.Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}
