namespace Orlend.Sdk.DebugMenu;

using System.Numerics;

/// <summary>Lets an object be dragged over the screen. Let go, it slides to the nearest edge.</summary>
public sealed class DebugMenuFloatingMovement : Component, IBeginDrag, IDrag, IEndDrag
{
    const float SlidesPerSecond = 4;

    Vector2 _from, _to;
    float _slide = 1;

    /// <summary>How far from the edge its middle comes to rest, in sizes of the object.</summary>
    public float Distance { get; set; } = 1.5f;

    Rectangle Rectangle => Get<Rectangle>()!;

    /// <summary>Where an object that is let go at a place comes to rest; both from the lower left corner.</summary>
    public static Vector2 FindRest(Vector2 place, Vector2 screen, Vector2 distance)
    {
        // Beyond the left edge it is nearer than any other could be.
        var (left, right) = (place.X, System.Math.Abs(place.X - screen.X));
        var (bottom, top) = (System.Math.Abs(place.Y), System.Math.Abs(place.Y - screen.Y));
        if (System.Math.Min(left, right) < System.Math.Min(bottom, top))
            return place with { X = left < right ? distance.X : screen.X - distance.X };
        return place with { Y = bottom < top ? distance.Y : screen.Y - distance.Y };
    }

    void IBeginDrag.OnBeginDrag(PointerEvent touch) => _slide = 1;

    void IDrag.OnDrag(PointerEvent touch)
    {
        var ground = Rectangle.Parent!;
        Rectangle.AnchoredPosition = ground.FromScreen(touch.Position) - new Vector2(ground.Rect.X, ground.Rect.Y);
    }

    void IEndDrag.OnEndDrag(PointerEvent touch)
    {
        _from = Rectangle.AnchoredPosition;
        (_to, _slide) = (FindRest(_from, Rectangle.Parent!.Size, Rectangle.Size * Distance), 0);
    }

    protected override void OnUpdate()
    {
        if (_slide >= 1) return;
        _slide = System.Math.Min(1, _slide + Time.UnscaledDelta * SlidesPerSecond);
        Rectangle.AnchoredPosition = Vector2.Lerp(_from, _to, _slide);
    }
}
