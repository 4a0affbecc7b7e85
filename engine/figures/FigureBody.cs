namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// The moving parts of a figure as objects below it, one for each pin and named like it. Whoever turns, moves, scales or
/// hides them moves the figure: a clip, a tween or plain code.
/// </summary>
sealed class FigureBody
{
    readonly record struct Limb(FigurePart Part, SceneObject Place);

    readonly Dictionary<FigurePart, Limb> limbs = [];
    readonly FigureArt art;
    readonly SceneObject owner;
    readonly float unit, growth;

    /// <param name="unit">Units of the owner for one of the picture.</param>
    /// <param name="pivot">The point of the picture that stands at the owner's place; 0,0 is its lower left corner.</param>
    /// <param name="growth">How much larger the figure is than when its parts were placed.</param>
    public FigureBody(FigureArt art, SceneObject owner, float unit, Vector2 pivot, float growth = 1)
    {
        (this.art, this.owner, this.unit, this.growth) = (art, owner, unit, growth);
        Origin = new(art.Size.X * pivot.X, art.Size.Y * (1 - pivot.Y));
        AddLimbs(art.Root, owner, Origin);
    }

    /// <summary>The point of the picture that stands at the owner's place.</summary>
    Vector2 Origin { get; }

    void AddLimbs(FigurePart part, SceneObject place, Vector2 from)
    {
        foreach (var inner in part.Parts)
        {
            var way = (inner.Pivot - from) * unit;
            if (place.Find(inner.Name) is { } limb) limb.LocalPosition *= growth;
            else (limb = SceneObject.Create(inner.Name, place)).LocalPosition = new(way.X, -way.Y, 0);
            limbs[inner] = new(inner, limb);
            AddLimbs(inner, limb, inner.Pivot);
        }
    }

    /// <summary>The upright rectangle around all sheets where they would be drawn; none without any.</summary>
    public Rect? Measure()
    {
        var (min, max) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        Measure(art.Root, owner, Origin, ref min, ref max);
        return min.X <= max.X ? Rect.Between(min, max) : null;
    }

    void Measure(FigurePart part, SceneObject place, Vector2 pin, ref Vector2 min, ref Vector2 max)
    {
        foreach (var (sheet, inner) in part.Layers)
        {
            if (sheet is not null)
            {
                var area = sheet.Area;
                var bounds = new Rect((area.Left - pin.X) * unit, (pin.Y - area.Bottom) * unit, area.Width * unit, area.Height * unit).Around(place.WorldMatrix);
                (min, max) = (Vector2.Min(min, bounds.Min), Vector2.Max(max, bounds.Max));
            }
            else if (limbs[inner!].Place is { IsAlive: true, ActiveSelf: true } limb) Measure(inner!, limb, inner!.Pivot, ref min, ref max);
        }
    }

    public void Draw(Painter painter, Color color, Material? material) => Draw(art.Root, owner, Origin, painter, color, material);

    void Draw(FigurePart part, SceneObject place, Vector2 pin, Painter painter, Color color, Material? material)
    {
        var moved = false;
        var layers = part.Layers;
        for (var i = 0; i < layers.Count; i++)
        {
            if (layers[i].Part is { } inner)
            {
                var limb = limbs[inner].Place;
                if (limb is { IsAlive: true, ActiveSelf: true })
                    Draw(inner, limb, inner.Pivot, painter, color, material);
                moved = false;
                continue;
            }
            if (!moved) painter.MoveTo(place.WorldMatrix);
            moved = true;
            painter.Draw(layers[i].Sheet!, SKRect.Create(-pin.X * unit, -pin.Y * unit, art.Size.X * unit, art.Size.Y * unit), color, material);
        }
    }
}
