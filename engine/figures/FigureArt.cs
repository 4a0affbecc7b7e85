namespace Corvel.Engine;

using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

/// <summary>A picture that is cut into its moving parts. Everything between two moving parts is one sheet, painted once.</summary>
public sealed class FigureArt : IAsset
{
    const string PivotAttribute = "data-pivot", FlightAttribute = "data-fly";

    /// <summary>Sheets are measured on a small picture, this many times smaller.</summary>
    const int MeasureStep = 4;

    FigureArt(string name, Vector2 size, FigurePart root) => (Name, Size, Root) = (name, size, root);

    public string Name { get; }

    public Vector2 Size { get; }

    /// <summary>The whole, which holds what does not move and the outermost parts.</summary>
    public FigurePart Root { get; }

    public static FigureArt Read(SvgFile file)
    {
        var root = new FigurePart("", file.Size / 2);
        Cut(file, file.Root, root);
        return new(file.Name, file.Size, root);
    }

    /// <summary>It has parts that move.</summary>
    internal static bool IsFigure(SvgFile file) => file.Root.Descendants().Any(Moves);

    /// <summary>A page of the <see cref="DrawingBook"/>.</summary>
    internal static FigureArt Read(string name, BinaryReader page) => new(name, new(page.ReadSingle(), page.ReadSingle()), FigurePart.Read(name, page));

    internal void Write(BinaryWriter page)
    {
        page.Write(Size.X);
        page.Write(Size.Y);
        Root.Write(page);
    }

    static void Cut(SvgFile file, XElement group, FigurePart part)
    {
        var still = new List<XElement>();
        foreach (var element in group.Elements())
        {
            if (element.Name.LocalName == "defs") continue;
            if (!Moves(element))
            {
                if (!element.Descendants().Any(Moves)) still.Add(element);
                else
                {
                    // A still group around moving parts only keeps its order.
                    AddSheet(file, still, part);
                    Cut(file, element, part);
                }
                continue;
            }
            AddSheet(file, still, part);
            var inner = ReadPart(file, element);
            part.Layers.Add(new(null, inner));
            if (element.Descendants().Any(Moves)) Cut(file, element, inner);
            else AddSheet(file, [element], inner);
        }
        AddSheet(file, still, part);
    }

    static bool Moves(XElement element) => element.Attribute(PivotAttribute) is not null;

    static FigurePart ReadPart(SvgFile file, XElement element)
    {
        var name = (string?)element.Attribute("id") ?? "";
        if (file.ReadNumbers(element, PivotAttribute) is not [var x, var y]) throw new InvalidDataException($"{file.Name}: the part \"{name}\" needs {PivotAttribute}=\"x y\".");
        var pin = SvgTransforms.Around(element).MapPoint(x, y);
        return new(name, new(pin.X, pin.Y))
        {
            Flight = file.ReadNumbers(element, FlightAttribute) is [var right, var down, var turn] ? new(right, down, turn) : default,
        };
    }

    static void AddSheet(SvgFile file, List<XElement> elements, FigurePart part)
    {
        if (elements.Count == 0) return;
        using var shapes = file.Draw(elements);
        elements.Clear();
        if (Measure(shapes, file.Size) is { } area)
            part.Layers.Add(new(new($"{file.Name}[{part.Name}]", shapes, file.Size, area), null));
    }

    /// <summary>The area that the shapes cover, with a little margin; none when they leave no trace.</summary>
    static SKRect? Measure(SKPicture shapes, Vector2 size)
    {
        // Parts may reach half a picture past the edge.
        int width = (int)(size.X * 2 / MeasureStep) + 1, height = (int)(size.Y * 2 / MeasureStep) + 1;
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(1f / MeasureStep);
            canvas.Translate(size.X / 2, size.Y / 2);
            canvas.DrawPicture(shapes);
        }
        int left = width, top = height, right = -1, bottom = -1;
        var pixels = bitmap.GetPixelSpan();
        for (var y = 0; y < height; y++)
        {
            var line = pixels.Slice(y * bitmap.RowBytes, width);
            var first = line.IndexOfAnyExcept((byte)0);
            if (first < 0) continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, line.LastIndexOfAnyExcept((byte)0)));
            (top, bottom) = (Math.Min(top, y), y);
        }
        if (right < 0) return null;
        return new((left - 1) * MeasureStep - size.X / 2, (top - 1) * MeasureStep - size.Y / 2, (right + 2) * MeasureStep - size.X / 2, (bottom + 2) * MeasureStep - size.Y / 2);
    }

    public override string ToString() => Name;
}
