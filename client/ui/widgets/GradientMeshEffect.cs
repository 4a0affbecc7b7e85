namespace Corvel.UI;

using System.Numerics;

/// <summary>Tints the picture beside it with a colour in each corner. The corners are those of the sprite, not of the object.</summary>
public sealed class GradientMeshEffect : Component, IMeshModifier
{
    readonly List<Vertex> _stream = [];

    /// <summary>The upper colours are below.</summary>
    public bool VerticalInvert { get; set => Change(ref field, value); }

    public Color TopLeftColor { get; set => Change(ref field, value); } = Color.White;

    public Color TopRightColor { get; set => Change(ref field, value); } = Color.White;

    public Color BottomLeftColor { get; set => Change(ref field, value); } = Color.White;

    public Color BottomRightColor { get; set => Change(ref field, value); } = Color.White;

    public void SetColors(Color topLeft, Color topRight, Color bottomLeft, Color bottomRight) =>
        (TopLeftColor, TopRightColor, BottomLeftColor, BottomRightColor) = (topLeft, topRight, bottomLeft, bottomRight);

    /// <summary>The tint at a point of the sprite: 0,0 is its lower left corner, 1,1 the upper right.</summary>
    public Color GetColor(Vector2 coordinate)
    {
        var place = Vector2.Clamp(coordinate, Vector2.Zero, Vector2.One);
        var top = Color.Lerp(TopLeftColor, TopRightColor, place.X);
        var bottom = Color.Lerp(BottomLeftColor, BottomRightColor, place.X);
        return Color.Lerp(bottom, top, VerticalInvert ? 1 - place.Y : place.Y);
    }

    public void ModifyMesh(Mesh mesh)
    {
        if (!IsActiveAndEnabled) return;
        mesh.GetTriangleStream(_stream);
        for (var i = 0; i < _stream.Count; i++) _stream[i] = _stream[i] with { Color = _stream[i].Color * GetColor(_stream[i].Uv) };
        mesh.SetTriangleStream(_stream);
    }

    protected override void OnEnabled() => Get<Graphic>()?.MarkVerticesDirty();

    protected override void OnDisabled() => Get<Graphic>()?.MarkVerticesDirty();

    void Change<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        if (Owner is not null) Get<Graphic>()?.MarkVerticesDirty();
    }
}
