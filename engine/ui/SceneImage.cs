namespace Corvel.Engine;

using SkiaSharp;

/// <summary>
/// Shows what stands below its object and belongs to the world, such as figures and particles, as one picture on the canvas:
/// at its place in the order, behind the masks around it, and fading with them.
/// </summary>
public class SceneImage : Graphic
{
    /// <summary>What stands in the picture may reach anywhere.</summary>
    internal override SKRect Reach(SKRect area) => SKRect.Inflate(area, 10000, 10000);

    internal override void Draw(Painter painter, SKRect area)
    {
        var alpha = painter.Alpha * Color.A;
        if (alpha <= 0) return;
        // Parts that lie on each other fade together.
        var sheet = alpha < 1 || Color != Color.White ? painter.BeginSheet(alpha, Color.WithAlpha(1)) : null;
        painter.Alpha = 1;
        // The stage keeps all of them in the order of drawing.
        var drawables = Stage.Current.Drawables;
        for (var i = 0; i < drawables.Count; i++)
        {
            if (drawables[i].Picture != this) continue;
            painter.MoveTo(drawables[i].Owner.WorldMatrix);
            drawables[i].Draw(painter);
        }
        if (sheet is not null) painter.LayDown(sheet);
    }
}
