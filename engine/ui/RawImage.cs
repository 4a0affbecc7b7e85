namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Shows a texture, or a window of it, on a canvas.</summary>
public sealed class RawImage : Graphic
{
    Texture? texture;

    public Texture? Texture
    {
        get => texture;
        set
        {
            texture = value;
            MarkVerticesDirty();
        }
    }

    /// <summary>The part of the texture that shows; 0,0 is its lower left corner and 1,1 the upper right.</summary>
    public Rect Window { get; set; } = new(0, 0, 1, 1);

    protected override Texture? MeshTexture => texture;

    protected override void FillMesh(Mesh mesh) => mesh.AddQuad(Rectangle.Rect, Window, Color32.From(Color));

    internal override void Draw(Painter painter, SKRect area)
    {
        if (texture is null) painter.Fill(area, Color);
        else painter.Draw(texture, area, Window, Color, Material);
    }
}
