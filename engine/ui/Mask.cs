namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Shows what is below its object only within the rectangle, whose corners may be cut off as those of our cards.</summary>
public sealed class Mask : Component
{
    /// <summary>How much of each corner is cut off.</summary>
    public float Corner { get; set; }

    /// <summary>How far a head may rise over the frame's upper edge; only with corners cut off.</summary>
    public float Rise { get; set; }

    /// <summary>How far badges may stick out to the left and right; only without corners cut off.</summary>
    public float Spill { get; set; }

    /// <summary>How thick the frames of our cards are.</summary>
    const float Frame = 9;

    SKPath? shape;
    (SKRect Area, float Corner, float Rise) shapeFor;

    internal void Clip(SKCanvas canvas)
    {
        var area = Owner.GetOrAdd<Rectangle>().Rect.ToSkia();
        if (Corner <= 0)
        {
            area.Inflate(Spill, 0);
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
        SKPoint[] outline =
        [
            new(area.Right - cut, area.Top), new(area.Right, area.Top + cut), new(area.Right, area.Bottom - cut), new(area.Right - cut, area.Bottom),
            new(area.Left + cut, area.Bottom), new(area.Left, area.Bottom - cut), new(area.Left, area.Top + cut), new(area.Left + cut, area.Top),
        ];
        if (Rise > 0)
        {
            // It comes out between the frame's upper corners, and has ever more room from there on.
            var (left, right, above) = (area.Left + cut * .7f, area.Right - cut * .7f, area.Top - Frame);
            outline = [.. outline, new(left, above), new(left - Rise, above - Rise), new(right + Rise, above - Rise), new(right, above)];
        }
        builder.AddPoly(outline, close: true);
        return builder.Detach();
    }

    protected override void OnDestroyed() => shape?.Dispose();
}
