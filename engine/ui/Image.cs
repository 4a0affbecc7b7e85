namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Shows a sprite on a canvas. Sprites with corners are stretched between them.</summary>
public sealed class Image : Graphic, ILayoutSize
{
    Sprite? sprite;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (ReferenceEquals(sprite, value)) return;
            sprite = value;
            MarkVerticesDirty();
            MarkLayoutDirty();
        }
    }

    /// <summary>Keeps the sprite's shape within the rectangle.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>Keeps the sprite's shape and fills the whole rectangle, as backgrounds do.</summary>
    public bool Covers { get; set; }

    /// <summary>Where a sprite that keeps its shape stands in the rectangle: 0.5 0 is in the middle of the lower edge.</summary>
    public Vector2 Align { get; set; } = new(.5f);

    /// <summary>How large the corners of a stretched sprite are drawn.</summary>
    public float CornerScale { get; set; } = 1;

    /// <summary>The part of the picture that shows, 0 to 1.</summary>
    public float FillAmount { get; set; } = 1;

    public FillDirection Fill { get; set; }

    /// <summary>How far the face has sunk into the lip below it, 0 to 1; only for sprites that have a lip.</summary>
    internal float Sink { get; set; }

    internal override int? Look => HashCode.Combine(sprite, Color, HashCode.Combine(KeepAspect, Covers, Align, CornerScale, FillAmount, Fill, Sink), Material, Material?.Changes);

    float ILayoutSize.Preferred(int axis) => sprite is null ? 0 : axis == 0 ? sprite.Size.X : sprite.Size.Y;

    /// <summary>Takes the size of the sprite.</summary>
    public void SetNativeSize()
    {
        if (sprite is not null) Rectangle.Size = sprite.Size;
    }

    protected override void FillMesh(Mesh mesh) => mesh.AddQuad(Rectangle.Rect, new(0, 0, 1, 1), Color32.From(Color));

    internal override SKRect Reach(SKRect area) => SKRect.Inflate(area, area.Width * .1f, area.Height * .1f);

    internal override void Draw(Painter painter, SKRect area)
    {
        if (FillAmount <= 0 || area.Width <= 0 || area.Height <= 0) return;
        if (sprite is null)
        {
            painter.Fill(Fill.Part(area, FillAmount), Color);
            return;
        }
        var saved = -1;
        if (FillAmount < 1)
        {
            saved = painter.Canvas.Save();
            Fill.Clip(painter.Canvas, area, FillAmount);
        }
        if (sprite is { Face: { } face, Lip: { } lip } && Sink > 0)
        {
            DrawSprite(painter, lip, area);
            area.Offset(0, LipDepth(area) * Sink);
            DrawSprite(painter, face, area);
        }
        else DrawSprite(painter, sprite, area);
        if (saved >= 0) painter.Canvas.RestoreToCount(saved);
    }

    internal override void DrawModified(Painter painter) => painter.Draw(BuildMesh(), sprite, Color.White);

    /// <summary>How far the face stands above its lip, in units of the canvas.</summary>
    internal float LipDepth(SKRect area) => sprite is null ? 0 : sprite.LipDepth * (sprite.Corners is { X: > 0, Y: > 0 } ? CornerScale : area.Height / sprite.Size.Y);

    void DrawSprite(Painter painter, Sprite picture, SKRect area)
    {
        if (picture.Corners != Vector2.Zero) painter.DrawStretched(picture, area, CornerScale, Color);
        else painter.Draw(picture, KeepAspect || Covers ? Fit(picture.Size, area) : area, Color, Material);
    }

    SKRect Fit(Vector2 size, SKRect area)
    {
        var (wide, high) = (area.Width / size.X, area.Height / size.Y);
        var scale = Covers ? Math.Max(wide, high) : Math.Min(wide, high);
        size *= scale;
        return SKRect.Create(area.Left + (area.Width - size.X) * Align.X, area.Top + (area.Height - size.Y) * (1 - Align.Y), size.X, size.Y);
    }
}
