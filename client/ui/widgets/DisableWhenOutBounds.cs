namespace Corvel.UI;

using System.Numerics;

/// <summary>
/// Switches an object off while none of its corners is on the screen. It stands beside that object or above it, never on it: who is
/// off would not notice that it has come back.
/// </summary>
public sealed class DisableWhenOutBounds : Component
{
    /// <summary>What is switched.</summary>
    public Rectangle? Rect { get; set; }

    /// <summary>Sees it; none: whichever sees its canvas.</summary>
    public Camera? Camera { get; set; }

    protected override void OnUpdate()
    {
        if (Rect is null) return;
        var screen = new Rect(0, 0, Screen.Width, Screen.Height);
        Span<Vector3> corners = stackalloc Vector3[4];
        Rect.GetWorldCorners(corners);
        var isSeen = false;
        foreach (var corner in corners) isSeen |= screen.Contains(Locate(corner));
        Rect.Owner.SetActive(isSeen);
    }

    Vector2 Locate(Vector3 corner) =>
        Camera?.WorldToScreen(corner) is { } seen ? new(seen.X, seen.Y) : Owner.InParents<Canvas>()?.ToScreen(corner) ?? new(corner.X, corner.Y);
}
