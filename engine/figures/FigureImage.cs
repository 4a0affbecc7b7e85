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

    /// <summary>Fills the whole rectangle and stands over it where the shapes differ, as backgrounds do.</summary>
    public bool Covers { get; set; }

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
        if (Art is null || Rectangle.Size is not { X: > 0, Y: > 0 }) return;
        builtFor = Rectangle.Size;
        var (wide, high) = (builtFor.X / Art.Size.X, builtFor.Y / Art.Size.Y);
        var next = Covers ? Math.Max(wide, high) : Math.Min(wide, high);
        body = new(Art, Owner, next, Rectangle.Pivot, unit > 0 ? next / unit : 1);
        unit = next;
    }
}
