namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Shows what is below its object only within the rectangle, whose corners may be cut off as those of our cards.</summary>
public sealed class Mask : Component
{
    /// <summary>How much of each corner is cut off.</summary>
    public float Corner { get; set; }

    SKPath? shape;
    (SKRect Area, float Corner) shapeFor;

    internal void Clip(SKCanvas canvas)
    {
        var area = Owner.GetOrAdd<Rectangle>().Rect.ToSkia();
        if (Corner <= 0)
        {
            canvas.ClipRect(area, antialias: true);
            return;
        }
        if (shape is null || shapeFor != (area, Corner))
        {
            shape?.Dispose();
            (shape, shapeFor) = (Cut(area), (area, Corner));
        }
        canvas.ClipPath(shape, antialias: true);
    }

    SKPath Cut(SKRect area)
    {
        var cut = Math.Min(Corner, Math.Min(area.Width, area.Height) / 2);
        using var builder = new SKPathBuilder();
        builder.AddPoly([
            new(area.Left + cut, area.Top), new(area.Right - cut, area.Top), new(area.Right, area.Top + cut), new(area.Right, area.Bottom - cut),
            new(area.Right - cut, area.Bottom), new(area.Left + cut, area.Bottom), new(area.Left, area.Bottom - cut), new(area.Left, area.Top + cut)], close: true);
        return builder.Detach();
    }

    protected override void OnDestroyed() => shape?.Dispose();
}
