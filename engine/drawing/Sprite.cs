namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// A picture to draw: shapes, which each stage paints once for each size in use, or the pixels of a texture. 100 units of it are
/// one unit of the world.
/// </summary>
public sealed class Sprite : IAsset
{
    /// <summary>Sizes lie this far apart, so that a growing picture is not painted anew in every frame.</summary>
    const float Step = 1.19f;

    /// <summary>This part of a step is not worth another picture: what grows by a fortieth and back keeps its own.</summary>
    const float Slack = .15f;

    /// <summary>No painted picture is wider or higher than this.</summary>
    const float Largest = 4096;

    /// <summary>As Skia writes them down: that takes a third of the room of an open picture, and every thread may read it.</summary>
    readonly byte[]? shapes;
    readonly Texture? pixels;
    readonly SKRect area;

    /// <param name="shapes">Stay with the caller.</param>
    public Sprite(string name, SKPicture shapes, Vector2 size, Vector2 corners = default) : this(name, shapes, size, SKRect.Create(size.X, size.Y)) =>
        Corners = corners;

    /// <summary>Shapes that fill only a part of the canvas that they are drawn on.</summary>
    internal Sprite(string name, SKPicture shapes, Vector2 size, SKRect area)
    {
        using var written = shapes.Serialize();
        (Name, this.shapes, Size, this.area) = (name, written.ToArray(), size, area);
    }

    public Sprite(string name, Texture pixels, Vector2 corners = default)
    {
        (Name, this.pixels, Size, Corners) = (name, pixels, pixels.Size, corners);
        area = SKRect.Create(Size.X, Size.Y);
    }

    /// <summary>A page of the <see cref="DrawingBook"/>.</summary>
    internal Sprite(string name, BinaryReader page)
    {
        (Name, Size, Corners, Most, LipDepth) = (name, ReadPair(), ReadPair(), page.ReadSingle(), page.ReadSingle());
        var (corner, end) = (ReadPair(), ReadPair());
        area = new(corner.X, corner.Y, end.X, end.Y);
        shapes = page.ReadBytes(page.ReadInt32());
        if (LipDepth > 0) (Lip, Face) = (new(name, page), new(name, page));

        Vector2 ReadPair() => new(page.ReadSingle(), page.ReadSingle());
    }

    /// <summary>The same canvas, on which only a window of another sprite shows.</summary>
    internal Sprite(string name, Sprite whole, SKRect window) => (Name, shapes, pixels, Size, area) = (name, whole.shapes, whole.pixels, whole.Size, window);

    public string Name { get; }

    public Vector2 Size { get; }

    /// <summary>The corners that keep their shape when the sprite is stretched; a height of 0: they grow with it.</summary>
    public Vector2 Corners { get; }

    /// <summary>What a painted picture covers, in the sprite's units, y downwards.</summary>
    internal SKRect Area => area;

    /// <inheritdoc cref="SvgFile.Most"/>
    internal float Most { private get; init; } = float.PositiveInfinity;

    /// <summary>For buttons: the part that stays when they are pressed, and the one that sinks into it.</summary>
    internal Sprite? Lip { get; private init; }

    internal Sprite? Face { get; private init; }

    internal float LipDepth { get; private init; }

    public static Sprite FromSvg(SvgFile file, string? part = null)
    {
        using var whole = part is null ? file.Picture() : file.Picture(part);
        if (part is not null) return new($"{file.Name}[{part}]", whole, file.Size, file.Corners);
        if (file.LipDepth == 0) return new(file.Name, whole, file.Size, file.Corners) { Most = file.Most };
        using var lip = file.Picture("lip");
        using var face = file.PictureWithout("lip");
        return new(file.Name, whole, file.Size, file.Corners)
        {
            Lip = new(file.Name, lip, file.Size, file.Corners),
            Face = new(file.Name, face, file.Size, file.Corners),
            LipDepth = file.LipDepth,
        };
    }

    /// <summary>Only shapes can be written, and all but their name.</summary>
    internal void Write(BinaryWriter page)
    {
        foreach (var number in (ReadOnlySpan<float>)[Size.X, Size.Y, Corners.X, Corners.Y, Most, LipDepth, area.Left, area.Top, area.Right, area.Bottom]) page.Write(number);
        page.Write(shapes!.Length);
        page.Write(shapes);
        if (LipDepth == 0) return;
        Lip!.Write(page);
        Face!.Write(page);
    }

    /// <summary>What it shows when it is not made of shapes.</summary>
    internal Texture? Pixels => pixels;

    /// <summary>The size in which the shapes have at least <paramref name="scale"/> pixels to a unit, or as many as are sensible.</summary>
    internal int StepFor(float scale) =>
        (int)MathF.Ceiling(MathF.Log(Math.Clamp(scale, .02f, Math.Min(Most, Largest / Math.Max(area.Width, area.Height)))) / MathF.Log(Step) - Slack);

    /// <summary>About how many milliseconds it takes to paint it in this size: pixels times the bytes of the shapes tell that well.</summary>
    internal float Effort(int step)
    {
        var scale = MathF.Pow(Step, step);
        return area.Width * area.Height * scale * scale * shapes!.Length * 2e-8f;
    }

    /// <summary>Paints the shapes in one of the sizes, on any thread; the picture belongs to whoever asks.</summary>
    internal SKImage Paint(int step) => PaintAt(MathF.Pow(Step, step));

    /// <summary>Paints straight onto a canvas, for what is kept there and needs no size of its own.</summary>
    internal void PaintOnce(SKCanvas canvas, SKRect place)
    {
        if (shapes is null)
        {
            canvas.DrawImage(pixels!.Image, place, new SKSamplingOptions(SKFilterMode.Linear));
            return;
        }
        canvas.Save();
        canvas.Translate(place.Left, place.Top);
        canvas.Scale(place.Width / Size.X, place.Height / Size.Y);
        DrawShapes(canvas);
        canvas.Restore();
    }

    void DrawShapes(SKCanvas canvas)
    {
        using var work = Work.Begin(WorkKind.Painting, this);
        using var picture = SKPicture.Deserialize(shapes);
        if (picture is not null) canvas.DrawPicture(picture);
        else Log.Error($"{Name} is damaged, and is not seen.");
    }

    SKImage PaintAt(float scale)
    {
        var info = new SKImageInfo(Math.Max(1, (int)MathF.Ceiling(area.Width * scale)), Math.Max(1, (int)MathF.Ceiling(area.Height * scale)), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info) ?? throw new InvalidOperationException($"{Name} cannot be painted {info.Width} x {info.Height} pixels large.");
        surface.Canvas.Scale(info.Width / area.Width, info.Height / area.Height);
        surface.Canvas.Translate(-area.Left, -area.Top);
        DrawShapes(surface.Canvas);
        using var pixels = surface.PeekPixels();
        // What hides everything behind it need not be mixed with it.
        return IsOpaque(pixels) ? SKImage.FromPixelCopy(info.WithAlphaType(SKAlphaType.Opaque), pixels.GetPixels(), pixels.RowBytes) : surface.Snapshot();
    }

    static bool IsOpaque(SKPixmap pixels)
    {
        foreach (var pixel in pixels.GetPixelSpan<uint>())
            if (pixel >> 24 != 255) return false;
        return true;
    }

    public override string ToString() => Name;
}
