namespace Corvel.Engine;

/// <summary>Shows triangles in the world.</summary>
public sealed class MeshRenderer : Renderer
{
    /// <summary>The triangles, in units of the world.</summary>
    public Mesh Mesh { get; } = new();

    /// <summary>What they are covered with.</summary>
    public Sprite? Sprite { get; set; }

    public Color Color { get; set; } = Color.White;

    internal override void Draw(Painter painter) =>
        painter.Draw(Mesh, Sprite is null ? null : painter.Pictures.Get(Sprite, painter.Scale / Screen.UnitsPerWorldUnit), Color, Material);
}
