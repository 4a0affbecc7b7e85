namespace Corvel.UI;

using System.Numerics;

/// <summary>Fills its rectangle but for a hole: that of its first child. Touches go through the hole.</summary>
public sealed class FillerGraphic : Graphic
{
    Rect? _hole;
    Texture? _texture;
    Rect _window = new(0, 0, 1, 1);

    /// <summary>Spans the whole rectangle, as if there were no hole; none: plain colour.</summary>
    public Texture? Texture
    {
        get => _texture;
        set
        {
            _texture = value;
            MarkVerticesDirty();
        }
    }

    /// <summary>The part of the texture that shows; 0,0 is its lower left corner and 1,1 the upper right.</summary>
    public Rect Window
    {
        get => _window;
        set
        {
            _window = value;
            MarkVerticesDirty();
        }
    }

    protected override Texture? MeshTexture => _texture;

    Rectangle? MaskTransform => Owner.Children is [var first, ..] ? first.Get<Rectangle>() : null;

    public override bool IsHit(Vector2 screenPoint) => MaskTransform?.Covers(screenPoint) != true;

    /// <summary>Takes the size of what shows of the texture.</summary>
    public void SetNativeSize()
    {
        if (_texture is null) return;
        Rectangle.AnchorMax = Rectangle.AnchorMin;
        Rectangle.SizeDelta = new(MathF.Round(_window.Width * _texture.Size.X), MathF.Round(_window.Height * _texture.Size.Y));
    }

    /// <summary>The hole may move with every picture.</summary>
    protected override void OnBeforeDraw()
    {
        var hole = FindHole();
        if (hole == _hole) return;
        _hole = hole;
        MarkVerticesDirty();
    }

    protected override void FillMesh(Mesh mesh)
    {
        var whole = Rectangle.Rect;
        if (whole.Width <= 0 || whole.Height <= 0) return;
        if (FindHole() is not { Width: > 0, Height: > 0 } hole || !hole.Overlaps(whole))
        {
            Add(whole.Min, whole.Max);
            return;
        }
        var (from, to) = (Vector2.Max(whole.Min, hole.Min), Vector2.Min(whole.Max, hole.Max));
        ReadOnlySpan<float> columns = [whole.X, from.X, to.X, whole.XMax], rows = [whole.Y, from.Y, to.Y, whole.YMax];
        for (var column = 0; column < 3; column++)
            for (var row = 0; row < 3; row++)
                if ((column, row) != (1, 1)) Add(new(columns[column], rows[row]), new(columns[column + 1], rows[row + 1]));

        void Add(Vector2 min, Vector2 max)
        {
            if (min.X < max.X && min.Y < max.Y) mesh.AddQuad(Rect.Between(min, max), Rect.Between(ToTexture(min), ToTexture(max)), Color32.From(Color));
        }

        Vector2 ToTexture(Vector2 point) => _window.Min + (point - whole.Min) / whole.Size * _window.Size;
    }

    /// <summary>As this graphic sees it.</summary>
    Rect? FindHole()
    {
        if (MaskTransform is not { Owner: var place } mask) return null;
        Vector2 pivot = new(place.LocalPosition.X, place.LocalPosition.Y), scale = new(place.LocalScale.X, place.LocalScale.Y);
        return Rect.Between(pivot + mask.Rect.Min * scale, pivot + mask.Rect.Max * scale);
    }
}
