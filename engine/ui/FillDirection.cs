/*
 * Cuts an area down to the share that shows: Part shrinks the rectangle, and Clip narrows a canvas
 * to that or to a wedge, until the caller restores the canvas.
 */
namespace Corvel.Engine;

using SkiaSharp;

/// <summary>From where a picture fills up.</summary>
public enum FillDirection { Right, Left, Up, Down, Clockwise, CounterClockwise }

static class FillDirections
{
    public static SKRect Part(this FillDirection direction, SKRect area, float amount) => direction switch
    {
        FillDirection.Left => new(area.Right - area.Width * amount, area.Top, area.Right, area.Bottom),
        FillDirection.Up => new(area.Left, area.Bottom - area.Height * amount, area.Right, area.Bottom),
        FillDirection.Down => new(area.Left, area.Top, area.Right, area.Top + area.Height * amount),
        FillDirection.Right => new(area.Left, area.Top, area.Left + area.Width * amount, area.Bottom),
        _ => area,
    };

    public static void Clip(this FillDirection direction, SKCanvas canvas, SKRect area, float amount)
    {
        // Relies on the four straight directions being declared before the round ones.
        if (direction < FillDirection.Clockwise)
        {
            canvas.ClipRect(direction.Part(area, amount), antialias: true);
            return;
        }
        // Longer than half the area's diagonal, so the arc runs outside and only the wedge's
        // straight edges cut.
        var radius = area.Width + area.Height;
        using var wedge = new SKPathBuilder();
        wedge.MoveTo(area.MidX, area.MidY);
        // Starts at the top: .25 clockwise sweeps 90 degrees and leaves the upper right quarter.
        wedge.ArcTo(SKRect.Create(area.MidX - radius, area.MidY - radius, 2 * radius, 2 * radius), -90, 360 * amount * (direction == FillDirection.Clockwise ? 1 : -1), false);
        wedge.Close();
        using var path = wedge.Detach();
        canvas.ClipPath(path, antialias: true);
    }
}
