namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// What stands beside the game when the window has another shape: a picture that fills the window, on which the game throws
/// a soft shadow.
/// </summary>
sealed class Surround
{
    /// <summary>How far the shadow reaches, as a part of the game's width.</summary>
    const float ShadowReach = .035f;

    static readonly SKColor Shadow = new(0, 0, 0, 190);

    readonly StillPicture still;
    SKSizeI window;
    SKRect frame;

    public Surround() => still = new(Paint, isOpaque: true);

    public Sprite? Picture { get; set; }

    /// <summary>The game's own place stays free.</summary>
    public void Draw(Painter painter, SKCanvas canvas, SKSizeI nextWindow, SKRect nextFrame)
    {
        if (Picture is null || nextFrame.Width > nextWindow.Width - 1 && nextFrame.Height > nextWindow.Height - 1) return;
        if ((window, frame) != (nextWindow, nextFrame)) still.Forget(painter);
        (window, frame) = (nextWindow, nextFrame);
        canvas.Save();
        canvas.ClipRect(frame, SKClipOperation.Difference);
        painter.Begin(canvas, SKMatrix.CreateScale(1, -1));
        painter.MoveTo(Matrix4x4.Identity);
        still.Draw(painter, SKRectI.Create(window), room: 0);
        canvas.Restore();
    }

    void Paint(Painter painter)
    {
        var size = Picture!.Size * Math.Max(window.Width / Picture.Size.X, window.Height / Picture.Size.Y);
        painter.Draw(Picture, SKRect.Create((window.Width - size.X) / 2, window.Height - size.Y, size.X, size.Y), Color.White);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, frame.Width * ShadowReach / 2);
        using var shadow = new SKPaint { Color = Shadow, MaskFilter = blur };
        painter.Canvas.DrawRect(frame, shadow);
    }
}
