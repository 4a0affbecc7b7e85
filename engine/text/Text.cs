namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Shows a text on a canvas, in as many lines as its rectangle asks for.</summary>
public sealed class Text : Graphic, ILayoutSize
{
    static readonly Color Ink = Color.FromRgb(0x17162D);

    readonly TextRuns runs = new();
    readonly List<Sprite?> pictures = [];
    string value = "";
    FontAsset? font;
    float size = 32;
    TextLayout? layout;
    TextMesh? mesh;
    (FontAsset Font, int Version, float Size, float? Width, TextAlign Align, float LineHeight, float Spacing) builtFor;
    bool contentChanged = true, runsReady;
    int changes;

    public Text()
    {
        IsTouchTarget = false;
        base.Color = Color.FromRgb(0xFDEECF);
    }

    /// <summary>Raised each time the text was built anew and before it is painted: the place to recolour or move its signs.</summary>
    public event Action<TextMesh>? MeshBuilt;

    /// <summary>The text with its markup.</summary>
    public string Value
    {
        get => value;
        set
        {
            value ??= "";
            if (this.value == value) return;
            this.value = value;
            MarkContentChanged();
        }
    }

    public FontAsset Font
    {
        get => font ??= Fonts.Get("Reading");
        set
        {
            if (font == value) return;
            font = value;
            MarkContentChanged();
        }
    }

    public float Size { get => size; set => ChangeSize(ref size, value); }

    /// <summary>A text that does not fit, or only with a word cut in two, shrinks down to this size; 0: it never shrinks.</summary>
    public float MinSize { get; set => ChangeSize(ref field, value); }

    public TextAlign Align { get; set => ChangeSize(ref field, value); } = TextAlign.Center;

    public VerticalAlign Vertical { get; set; } = VerticalAlign.Middle;

    /// <summary>Lines end at the edge of the rectangle.</summary>
    public bool Wrap { get; set => ChangeSize(ref field, value); } = true;

    /// <summary>Distance between lines as a part of the size.</summary>
    public float LineHeight { get; set => ChangeSize(ref field, value); } = 1.34f;

    /// <summary>Room between letters as a part of the size.</summary>
    public float Spacing { get; set => ChangeSize(ref field, value); }

    /// <summary>Angle brackets are marks and not text.</summary>
    public bool Markup { get; set => ChangeContent(ref field, value); } = true;

    /// <summary>Width of the contour as a part of the size; none: as the font has it.</summary>
    public float? Outline { get; set; }

    public Color OutlineColor { get; set; } = Ink;

    /// <summary>How many signs show, markup not counted.</summary>
    public int MaxVisibleCharacters { get; set => ChangeVisible(ref field, value); } = int.MaxValue;

    /// <summary>The text as it is laid out now.</summary>
    public TextLayout LaidOut
    {
        get
        {
            Prepare();
            return layout!;
        }
    }

    /// <summary>Every sign with its corners and colours.</summary>
    public TextMesh Mesh
    {
        get
        {
            Prepare();
            if (mesh is null) BuildTextMesh();
            return mesh!;
        }
    }

    /// <summary>The height that the text needs at its present width.</summary>
    public float PreferredHeight => Measure(Wrap ? Rectangle.Width : null).Y;

    /// <summary>The width that the text needs when no line is broken.</summary>
    public float PreferredWidth => Measure(null).X;

    float ILayoutSize.Preferred(int axis) => axis == 0 ? MathF.Ceiling(PreferredWidth) : MathF.Ceiling(PreferredHeight);

    /// <summary>Lays the text out and builds its signs now, also on an inactive object.</summary>
    public void Rebuild()
    {
        (runsReady, contentChanged) = (false, true);
        DropMesh();
        Prepare();
        if (MeshBuilt is not null) BuildTextMesh();
    }

    /// <summary>The link at a point of the screen, if there is one.</summary>
    public string? LinkAt(Vector2 screenPoint) => Canvas is not { } canvas ? null : LaidOut.LinkAt(ToText(canvas.ToWorld(screenPoint)));

    /// <summary>From the world into the laid-out text.</summary>
    internal Vector2 ToText(Vector3 world)
    {
        var own = Vector3.Transform(world, Owner.WorldToLocal);
        return new Vector2(own.X, -own.Y) - Corner();
    }

    /// <summary>The upper left corner of the laid-out text, y downwards.</summary>
    internal Vector2 Corner()
    {
        var area = Rectangle.Rect.ToSkia();
        var free = area.Height - LaidOut.Size.Y;
        return new(area.Left, area.Top + Vertical switch { VerticalAlign.Top => 0, VerticalAlign.Middle => free / 2, _ => free });
    }

    internal override int? Look => MeshBuilt is null && mesh is null ? HashCode.Combine(changes, Font.Version, Color, Vertical, Outline, OutlineColor, Material, Material?.Changes) : null;

    public override void MarkVerticesDirty()
    {
        base.MarkVerticesDirty();
        changes++;
        DropMesh();
    }

    protected override void OnDestroyed()
    {
        runs.Dispose();
        mesh?.Dispose();
    }

    /// <summary>Letters may stand over their rectangle.</summary>
    internal override SKRect Reach(SKRect area)
    {
        var wanted = LaidOut.Size;
        return SKRect.Inflate(area, size + Math.Max(0, wanted.X - area.Width), size + Math.Max(0, wanted.Y - area.Height));
    }

    internal override void Draw(Painter painter, SKRect area)
    {
        Prepare();
        if (MeshBuilt is not null && mesh is null) BuildTextMesh();
        var (outline, outlineColor) = (Outline ?? Font.Outline, Material?.Has("_OutlineColor") == true ? Material.GetColor("_OutlineColor") : OutlineColor);
        if (mesh is not null)
        {
            mesh.Draw(painter.Canvas, MaxVisibleCharacters, outline, outlineColor, painter.Alpha);
            return;
        }
        if (!runsReady) BuildRuns();
        var corner = Corner();
        runs.Draw(painter.Canvas, corner.X, corner.Y, Color, outline, outlineColor, painter.Alpha, Material, SKRect.Create(corner.X, corner.Y, layout!.Size.X, layout.Size.Y));
        for (var i = 0; i < pictures.Count; i++)
            if (layout!.Pictures[i] is var place && place.Sign < MaxVisibleCharacters && pictures[i] is { } sprite)
                painter.Draw(sprite, SKRect.Create(corner.X + place.X, corner.Y + place.Y, place.Size, place.Size), Color.White.WithAlpha(Color.A));
    }

    void BuildRuns()
    {
        runs.Build(layout!, MaxVisibleCharacters);
        pictures.Clear();
        foreach (var picture in layout!.Pictures) pictures.Add(Resources.Load<Sprite>(picture.Sprite));
        runsReady = true;
    }

    Vector2 Measure(float? width)
    {
        Prepare();
        if (layout!.Format.Width == width && layout.Format.Size == size) return layout.Size;
        var before = layout.Format;
        layout.Arrange(before with { Width = width, Size = size, Unbroken = width is null });
        var wanted = layout.Size;
        layout.Arrange(before);
        return wanted;
    }

    /// <summary>Brings the layout up to date with the text, its font and its rectangle.</summary>
    void Prepare()
    {
        var width = Rectangle.Width;
        var key = (Font, Font.Version, size, (float?)width, Align, LineHeight, Spacing);
        if (!contentChanged && builtFor == key) return;
        var format = new TextFormat(Font, size) { LineHeight = LineHeight, Spacing = Spacing, Align = Align, Width = width, Unbroken = !Wrap };
        if (layout is null || contentChanged || builtFor.Version != Font.Version) layout = new(Markup ? StyledText.Parse(value, size) : StyledText.Literal(value), format);
        else layout.Arrange(format);
        if (MinSize > 0) Shrink(format);
        (contentChanged, runsReady, builtFor) = (false, false, key);
        DropMesh();
    }

    void Shrink(TextFormat format)
    {
        var room = Rectangle.Size;
        while (format.Size > MinSize && (layout!.CutsWords || layout.Size.X > room.X + .5f || layout.Size.Y > room.Y + .5f))
        {
            format = format with { Size = Math.Max(MinSize, format.Size * .94f) };
            layout.Arrange(format);
        }
    }

    void BuildTextMesh()
    {
        // Whoever asks for the corner may bring the layout up to date, and that drops the mesh.
        var corner = Corner();
        mesh ??= new();
        mesh.Build(layout!, new(corner.X, -corner.Y), Color);
        MeshBuilt?.Invoke(mesh);
    }

    void DropMesh()
    {
        mesh?.Dispose();
        mesh = null;
    }

    void MarkContentChanged()
    {
        contentChanged = true;
        changes++;
        MarkLayoutDirty();
    }

    void ChangeContent<T>(ref T field, T next)
    {
        field = next;
        MarkContentChanged();
    }

    void ChangeSize<T>(ref T field, T next)
    {
        if (Equals(field, next)) return;
        field = next;
        MarkContentChanged();
    }

    void ChangeVisible(ref int field, int next)
    {
        if (field == next) return;
        field = next;
        runsReady = false;
        changes++;
    }
}

/// <summary>Where a text stands between the upper and the lower edge.</summary>
public enum VerticalAlign { Top, Middle, Bottom }
