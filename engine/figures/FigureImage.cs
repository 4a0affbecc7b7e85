namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Shows a figure with moving parts on a canvas, as large as its rectangle allows.</summary>
public sealed class FigureImage : Graphic
{
    FigureBody? body;
    Vector2 builtFor;
    float unit;

    public FigureArt? Art
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            (body, unit) = (null, 0);
        }
    }

    protected override void OnWake() => Build();

    /// <summary>Limbs may swing over the edge.</summary>
    internal override SKRect Reach(SKRect area) => SKRect.Inflate(area, area.Width / 2, area.Height / 2);

    internal override void Draw(Painter painter, SKRect area)
    {
        if (body is null || builtFor != Rectangle.Size) Build();
        body?.Draw(painter, Color, Material);
    }

    void Build()
    {
        if (Art is null) return;
        builtFor = Rectangle.Size;
        var next = Math.Min(builtFor.X / Art.Size.X, builtFor.Y / Art.Size.Y);
        body = new(Art, Owner, next, Rectangle.Pivot, unit > 0 ? next / unit : 1);
        unit = next;
    }
}
