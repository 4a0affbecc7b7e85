namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Shows triangles of any shape on a canvas. A material colours them by their texture coordinates.</summary>
public sealed class MeshImage : Graphic
{
    const float Anywhere = 10000;

    Mesh? mesh;

    /// <summary>The triangles, in units of the canvas, from the pivot of the rectangle.</summary>
    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            MarkVerticesDirty();
        }
    }

    /// <summary>They may lie anywhere: the rectangle says nothing of their size.</summary>
    internal override SKRect Reach(SKRect area) => SKRect.Inflate(area, Anywhere, Anywhere);

    internal override void Draw(Painter painter, SKRect area)
    {
        if (mesh is not null) painter.Draw(mesh, image: null, Color, Material);
    }
}
