namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Something that is seen on a canvas. It fills the rectangle of its object.</summary>
public abstract class Graphic : Component
{
    static readonly List<IMeshModifier> NoModifiers = [];

    readonly Mesh mesh = new();
    Color color = Color.White;
    List<IMeshModifier>? modifiers;
    bool meshReady;

    public virtual Color Color
    {
        get => color;
        set
        {
            if (color == value) return;
            color = value;
            MarkVerticesDirty();
        }
    }

    public virtual Material? Material { get; set; }

    /// <summary>Touches on it stop here and do not reach what is behind.</summary>
    public virtual bool IsTouchTarget { get; set; } = true;

    public Rectangle Rectangle => Owner.GetOrAdd<Rectangle>();

    /// <summary>The nearest canvas above.</summary>
    public Canvas? Canvas => Owner.InParents<Canvas>();

    /// <summary>A number that changes with everything that decides how it looks, but its place and size; none when it cannot tell.</summary>
    internal virtual int? Look => null;

    /// <summary>Lets the triangles be made anew before the next picture.</summary>
    public virtual void MarkVerticesDirty()
    {
        meshReady = false;
        modifiers = null;
    }

    /// <summary>The wanted size has changed: rows and columns around it are laid out anew.</summary>
    protected void MarkLayoutDirty() => Layout.MarkDirty(Owner);

    /// <summary>May refuse a touch that lies within the rectangle.</summary>
    public virtual bool IsHit(Vector2 screenPoint) => true;

    /// <summary>Adds the graphic's triangles, coloured; at first one rectangle.</summary>
    protected virtual void FillMesh(Mesh mesh) => mesh.AddQuad(Rectangle.Rect, new(0, 0, 1, 1), Color32.From(Color));

    /// <summary>What the triangles are covered with.</summary>
    protected virtual Texture? MeshTexture => null;

    protected override void OnRectangleChanged() => MarkVerticesDirty();

    internal void Paint(Painter painter)
    {
        var area = Rectangle.Rect.ToSkia();
        if (painter.Canvas.QuickReject(Reach(area))) return;
        modifiers ??= FindModifiers();
        if (modifiers.Count == 0) Draw(painter, area);
        else DrawModified(painter);
    }

    /// <summary>The area that may be painted on.</summary>
    internal virtual SKRect Reach(SKRect area) => area;

    /// <summary>Paints the graphic when nothing modifies its triangles.</summary>
    internal virtual void Draw(Painter painter, SKRect area) => DrawModified(painter);

    internal virtual void DrawModified(Painter painter)
    {
        BuildMesh();
        painter.Draw(mesh, MeshTexture, Color.White);
    }

    internal Mesh BuildMesh()
    {
        if (meshReady) return mesh;
        meshReady = true;
        mesh.Clear();
        FillMesh(mesh);
        foreach (var modifier in modifiers ?? FindModifiers())
            if (modifier.IsActiveAndEnabled) modifier.ModifyMesh(mesh);
        return mesh;
    }

    List<IMeshModifier> FindModifiers() => Owner.Get<IMeshModifier>() is null ? NoModifiers : Owner.GetAll<IMeshModifier>();
}
