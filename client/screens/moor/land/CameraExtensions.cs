namespace Corvel.UI.Adventure;

using System.Numerics;

public static class CameraExtensions
{
    /// <summary>It can be seen, and not only just.</summary>
    /// <param name="margin">The part of the picture at each edge that does not count.</param>
    public static bool IsPositionInView(this Camera camera, Vector3 position, float margin)
    {
        var seen = camera.WorldToViewport(position);
        return seen.X > margin && seen.X < 1 - margin && seen.Y > margin && seen.Y < 1 - margin;
    }

    public static float GetOrthographicSizeToFitBounds(this Camera camera, Rect bounds) => Math.Max(bounds.Width / camera.Aspect, bounds.Height) / 2;
}
