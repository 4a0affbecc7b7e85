namespace Corvel.Engine;

using System.Numerics;

/// <summary>Shows a figure with moving parts in the world. Each part is an object below this one, named as in the picture.</summary>
public sealed class Figure : Renderer
{
    FigureBody? body;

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

    internal override void Draw(Painter painter) => body?.Draw(painter, Color, Material);

    void Build() => body = Art is null || !HasWoken ? null : new(Art, Owner, 1 / Screen.UnitsPerWorldUnit, Pivot);
}
