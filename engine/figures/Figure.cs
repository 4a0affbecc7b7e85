namespace Corvel.Engine;

using System.Numerics;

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

    protected override void OnWake() => Build();

    internal override void Draw(Painter painter)
    {
        if (IsBackdrop) (still ??= new(DrawParts, isOpaque: true)).Draw(painter, painter.Canvas.DeviceClipBounds, (int)MathF.Ceiling(Shake * painter.Scale));
        else DrawParts(painter);
    }

    void DrawParts(Painter painter) => body?.Draw(painter, Color, Material);

    void Build()
    {
        body = Art is null || !HasWoken ? null : new(Art, Owner, 1 / Screen.UnitsPerWorldUnit, Pivot);
        still = null;
    }
}
