namespace Corvel.Engine;

/// <summary>Shows triangles in the world.</summary>
public sealed class MeshRenderer : Drawable
{
    /// <summary>The triangles, in units of the world.</summary>
    public Mesh Mesh { get; } = new();

    public Texture? Texture { get; set; }

    public Color Color { get; set; } = Color.White;

    internal override void Draw(Painter painter) => painter.Draw(Mesh, Texture, Color);
}
