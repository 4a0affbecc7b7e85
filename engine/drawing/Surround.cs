namespace Corvel.Engine;

using SkiaSharp;

/// <summary>
/// What stands beside the game when the window has another shape: a picture that fills the window, on which the game throws
/// a soft shadow. Both are painted once for each size of the window.
/// </summary>
sealed class Surround : IDisposable
{
    /// <summary>How far the shadow reaches, as a part of the game's width.</summary>
    const float ShadowReach = .035f;

    static readonly SKColor Shadow = new(0, 0, 0, 190);

    SKImage? painted;
    SKRect paintedAround;

    public Sprite? Picture { get; set { field = value; Forget(); } }

    /// <summary>The game's own place stays free.</summary>
    public void Draw(SKCanvas canvas, SKSizeI window, SKRect frame)
    {
        if (Picture is null || frame.Width > window.Width - 1 && frame.Height > window.Height - 1) return;
        if (painted is null || painted.Width != window.Width || painted.Height != window.Height || paintedAround != frame)
        {
            Forget();
            (painted, paintedAround) = (Paint(Picture, window, frame), frame);
        }
        canvas.Save();
        canvas.ClipRect(frame, SKClipOperation.Difference);
        canvas.DrawImage(painted, 0, 0, SKSamplingOptions.Default);
        canvas.Restore();
    }

    static SKImage Paint(Sprite picture, SKSizeI window, SKRect frame)
    {
        using var surface = SKSurface.Create(new SKImageInfo(window.Width, window.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var scale = Math.Max(window.Width / picture.Size.X, window.Height / picture.Size.Y);
        picture.PaintOnce(surface.Canvas, SKRect.Create((window.Width - picture.Size.X * scale) / 2, window.Height - picture.Size.Y * scale, picture.Size.X * scale, picture.Size.Y * scale));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, frame.Width * ShadowReach / 2);
        using var shadow = new SKPaint { Color = Shadow, MaskFilter = blur };
        surface.Canvas.DrawRect(frame, shadow);
        return surface.Snapshot();
    }

    void Forget()
    {
        painted?.Dispose();
        painted = null;
    }

    public void Dispose() => Forget();
}
