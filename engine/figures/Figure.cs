namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Shows a figure with moving parts in the world. Each part is an object below this one, named as in the picture.</summary>
public sealed class Figure : Renderer
{
    /// <summary>How far the heaviest blow shakes the world.</summary>
    const float Shake = .55f;

    FigureBody? body;
    StillPicture? still;

    public FigureArt? Art
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Build();
        }
    }

    public Color Color { get; set; } = Color.White;

    /// <summary>The point of the picture that stands at the object's place; 0,0 is its lower left corner.</summary>
    public Vector2 Pivot { get; set; } = new(.5f, .12f);

    /// <summary>It stands behind everything and its parts never move, so that it is painted only once.</summary>
    public bool IsBackdrop { get; set; }

    /// <summary>The upright rectangle around its picture in the world.</summary>
    public Rect Bounds
    {
        get
        {
            var size = (Art?.Size ?? Vector2.Zero) / Screen.UnitsPerWorldUnit;
            return new Rect(-size.X * Pivot.X, -size.Y * Pivot.Y, size.X, size.Y).Around(Owner.WorldMatrix);
        }
    }

    /// <summary>The upright rectangle in the world around what can be seen of it, as its parts stand now; none while it is empty.</summary>
    public Rect? VisibleBounds => body?.Measure();

    protected override void OnWake() => Build();

    internal override void Draw(Painter painter)
    {
        if (!IsBackdrop)
        {
            DrawParts(painter);
            return;
        }
        var whole = painter.Canvas.DeviceClipBounds;
        var hidden = Stage.Current.Cover is { } cover ? painter.PixelsIn(cover.Bounds) : default;
        DrawStrip(painter, whole, whole.Top, hidden.Top);
        DrawStrip(painter, whole, hidden.Bottom, whole.Bottom);
    }

    /// <summary>The backdrop from one row of pixels to another. It keeps a picture of the whole.</summary>
    void DrawStrip(Painter painter, SKRectI whole, int top, int bottom)
    {
        (top, bottom) = (Math.Max(top, whole.Top), Math.Min(bottom, whole.Bottom));
        if (top >= bottom) return;
        var (canvas, place) = (painter.Canvas, painter.Canvas.TotalMatrix);
        canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(new(whole.Left, top, whole.Right, bottom));
        canvas.SetMatrix(place);
        (still ??= new(DrawParts, isOpaque: true)).Draw(painter, whole, (int)MathF.Ceiling(Shake * painter.Scale));
        canvas.Restore();
    }

    void DrawParts(Painter painter)
    {
        // Whoever looks ahead sees it before it wakes.
        if (body is null && painter.LooksAhead) body = MakeBody();
        body?.Draw(painter, Color, Material);
    }

    void Build()
    {
        body = HasWoken ? MakeBody() : null;
        still = null;
    }

    FigureBody? MakeBody() => Art is null ? null : new(Art, Owner, 1 / Screen.UnitsPerWorldUnit, Pivot);
}
