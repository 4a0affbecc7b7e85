namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Shows a sprite in the world.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Width and height in units of the world; none: as large as the sprite says.</summary>
    public Vector2? Size { get; set; }

    /// <summary>The point of the sprite that stands at the object's place: 0,0 is its lower left corner.</summary>
    public Vector2 Pivot { get; set; } = new(.5f);

    public bool FlipX { get; set; }

    /// <summary>What it covers, as the object itself sees it.</summary>
    public Rect LocalBounds
    {
        get
        {
            var size = Size ?? (Sprite?.Size ?? Vector2.Zero) / Screen.UnitsPerWorldUnit;
            return new(-size.X * Pivot.X, -size.Y * Pivot.Y, size.X, size.Y);
        }
    }

    /// <summary>The upright rectangle around it in the world.</summary>
    public Rect Bounds => LocalBounds.Around(Owner.WorldMatrix);

    internal override void Draw(Painter painter)
    {
        if (Sprite is null || Color.A <= 0) return;
        var area = LocalBounds.ToSkia();
        if (FlipX) painter.Canvas.Concat(SKMatrix.CreateScale(-1, 1));
        painter.Draw(Sprite, area, Color, Material);
    }
}
