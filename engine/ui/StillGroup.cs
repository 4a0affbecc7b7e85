namespace Corvel.Engine;

using SkiaSharp;

/// <summary>
/// Paints what stands below its object as one picture for as long as nothing of it changes. The whole may move. Worth it where
/// many parts lie on each other and seldom change, such as a portrait in its frame.
/// </summary>
public sealed class StillGroup : Component
{
    readonly StillPicture still;
    Canvas? canvas;
    int look;
    bool isPainting;

    public StillGroup() => still = new(PaintParts, isOpaque: false);

    /// <summary>How far the parts reach over the rectangle, in units of the canvas.</summary>
    public float Reach { get; set; }

    /// <summary>False when the parts are to be painted one by one, as they have just changed.</summary>
    internal bool Draw(Canvas on, Painter painter)
    {
        if (isPainting) return false;
        var hash = new HashCode();
        var isKnown = Look(Owner, isWhole: true, ref hash);
        var next = hash.ToHashCode();
        canvas = on;
        painter.MoveTo(Owner.WorldMatrix);
        if ((!isKnown || next != look) && !IsLate(painter))
        {
            look = next;
            still.Forget(painter);
            return false;
        }
        var area = SKRect.Inflate(Owner.GetOrAdd<Rectangle>().Rect.ToSkia(), Reach, Reach);
        still.Draw(painter, SKRectI.Ceiling(painter.Canvas.TotalMatrix.MapRect(area), outwards: true), room: 1);
        return true;
    }

    /// <summary>The parts were painted long ago, and some have had to go since: until they are back, the old look stays.</summary>
    bool IsLate(Painter painter) => painter.Pictures.Sight == Sight.Screen && painter.Pictures.Find(still) is not null && !painter.HasAllFor(PaintParts);

    void PaintParts(Painter painter)
    {
        isPainting = true;
        canvas!.DrawTree(Owner, painter, 1);
        isPainting = false;
    }

    /// <summary>Adds all that decides how the parts look. False when something cannot tell.</summary>
    static bool Look(SceneObject place, bool isWhole, ref HashCode hash)
    {
        if (!isWhole)
        {
            hash.Add(place.LocalPosition);
            hash.Add(place.LocalRotation);
            hash.Add(place.LocalScale);
        }
        var components = place.Components;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (component is Canvas { Enabled: false } or Canvas { OverrideSorting: true }) return true;
            if (!component.Enabled || !component.IsAlive) continue;
            switch (component)
            {
                case Graphic graphic:
                    if (graphic.Look is not { } own) return false;
                    hash.Add(own);
                    hash.Add(graphic.Rectangle.Rect);
                    break;
                case CanvasGroup group:
                    hash.Add(group.Alpha);
                    hash.Add(group.Tint);
                    break;
                case Mask mask:
                    hash.Add(mask.Corner);
                    hash.Add(mask.Rise);
                    hash.Add(mask.Owner.GetOrAdd<Rectangle>().Rect);
                    break;
                case Button or IMeshModifier:
                    return false;
            }
        }
        var children = place.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (!children[i].ActiveSelf) continue;
            hash.Add(i);
            if (!Look(children[i], isWhole: false, ref hash)) return false;
        }
        return true;
    }
}
