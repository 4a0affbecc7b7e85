namespace Corvel.Extensions;

using System.Numerics;

/// <summary>What a camera sees, and what it takes to see more.</summary>
public static class CameraExtensions
{
    /// <summary>The place can be seen, and not only just.</summary>
    /// <param name="margin">On each side, as a part of the picture.</param>
    public static bool IsPositionInView(this Camera camera, Vector3 worldPosition, float margin)
    {
        var seen = camera.WorldToViewport(worldPosition);
        return seen.X > margin && seen.X < 1 - margin && seen.Y > margin && seen.Y < 1 - margin;
    }

    /// <summary>With this size the area fills the picture.</summary>
    public static float GetOrthographicSizeToFitBounds(this Camera camera, Rect bounds) => Math.Max(bounds.Width / camera.Aspect, bounds.Height) / 2;
}
