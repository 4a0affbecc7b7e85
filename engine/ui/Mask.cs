namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Shows what is below its object only within the rectangle, whose corners may be cut off as those of our cards.</summary>
public sealed class Mask : Component
{
    /// <summary>How much of each corner is cut off.</summary>
    public float Corner { get; set; }

    /// <summary>How far a head may rise over the upper edge, a little wider than the rectangle; only with corners cut off.</summary>
    public float Rise { get; set; }

    SKPath? shape;
    (SKRect Area, float Corner, float Rise) shapeFor;

    internal void Clip(SKCanvas canvas)
    {
        var area = Owner.GetOrAdd<Rectangle>().Rect.ToSkia();
        if (Corner <= 0)
        {
            canvas.ClipRect(area, antialias: true);
            return;
        }
        if (shape is null || shapeFor != (area, Corner, Rise))
        {
            shape?.Dispose();
            (shape, shapeFor) = (Cut(area), (area, Corner, Rise));
        }
        canvas.ClipPath(shape, antialias: true);
    }

    SKPath Cut(SKRect area)
    {
        var cut = Math.Min(Corner, Math.Min(area.Width, area.Height) / 2);
        using var builder = new SKPathBuilder();
        if (Rise > 0)
        {
            var (left, right, shoulder) = (area.Left - cut * .8f, area.Right + cut * .8f, area.Top + area.Height * .2f);
            builder.AddPoly([
                new(left, area.Top - Rise), new(right, area.Top - Rise), new(right, shoulder), new(area.Right, shoulder), new(area.Right, area.Bottom - cut),
                new(area.Right - cut, area.Bottom), new(area.Left + cut, area.Bottom), new(area.Left, area.Bottom - cut), new(area.Left, shoulder), new(left, shoulder)], close: true);
            return builder.Detach();
        }
        builder.AddPoly([
            new(area.Left + cut, area.Top), new(area.Right - cut, area.Top), new(area.Right, area.Top + cut), new(area.Right, area.Bottom - cut),
            new(area.Right - cut, area.Bottom), new(area.Left + cut, area.Bottom), new(area.Left, area.Bottom - cut), new(area.Left, area.Top + cut)], close: true);
        return builder.Detach();
    }

    protected override void OnDestroyed() => shape?.Dispose();
}
