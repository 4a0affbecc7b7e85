namespace Corvel.Engine;

using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

/// <summary>
/// Reads SVG files that did not come with the game. The library that draws them fetches whatever is named in them, in many ways,
/// and draws on however long it takes: so it only gets what stands on the lists here, and little enough of it.
/// </summary>
sealed partial class OutsideShapes
{
    /// <summary>Twice as much as the richest banners of the game have, and more; what is repeated counts each time.</summary>
    const int Deepest = 32, MostShapes = 1_000, LongestOutlines = 100_000;

    /// <summary>Of the pictures within a picture.</summary>
    const long MostPixels = OutsidePictures.Largest * OutsidePictures.Largest;

    /// <summary>In square units, if every shape covered the whole picture: a banner of 1240 x 560 may have all the shapes.</summary>
    const double LargestArea = 1240 * 560 * MostShapes;

    static readonly XNamespace Svg = "http://www.w3.org/2000/svg", Link = "http://www.w3.org/1999/xlink";

    static readonly HashSet<XName> Elements =
    [
        .. Names("svg g defs use path rect circle ellipse line polyline polygon image linearGradient radialGradient stop clipPath").Select(name => Svg + name),
    ];

    /// <summary>
    /// Not here, and not to be added without a measure for it: "style", which can set anything; masks, filters, patterns, markers,
    /// dashes and "opacity", which all make much work of few letters.
    /// </summary>
    static readonly HashSet<XName> Attributes =
    [
        .. Names("""
            id version viewBox preserveAspectRatio x y width height transform href
            d points cx cy r rx ry x1 y1 x2 y2 fx fy
            fill fill-opacity fill-rule stroke stroke-width stroke-opacity stroke-linecap stroke-linejoin stroke-miterlimit clip-path clip-rule
            gradientUnits gradientTransform spreadMethod offset stop-color stop-opacity
            """).Select(name => (XName)name),
        Link + "href", XNamespace.Xmlns + "xlink", "xmlns",
    ];

    static readonly XmlReaderSettings Settings = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null, IgnoreComments = true, IgnoreWhitespace = true };

    readonly string name;
    readonly Dictionary<string, XElement> parts = [];
    readonly Dictionary<XElement, Effort> known = [];

    OutsideShapes(string name) => this.name = name;

    /// <exception cref="InvalidDataException">Something in it is on no list, lies elsewhere, or there is too much of it.</exception>
    public static SvgFile Read(string name, byte[] file)
    {
        if (file.Length > OutsidePictures.LargestFile)
            throw new InvalidDataException($"{name}: {file.Length} bytes are too many for a picture.");
        var reader = new OutsideShapes(name);
        var root = reader.ReadAllowed(file);
        var effort = reader.Measure(root, 1);
        var shapes = new SvgFile(name, root);
        return shapes.Size is { X: <= OutsidePictures.Largest, Y: <= OutsidePictures.Largest } size && size.X * size.Y * (double)effort.Shapes <= LargestArea
            ? shapes
            : throw new InvalidDataException($"{name}: {shapes.Size.X} x {shapes.Size.Y} units are too many for {effort.Shapes} shapes.");
    }

    XElement ReadAllowed(byte[] file)
    {
        XElement root;
        try
        {
            // Elements inside each other take longer to put together the deeper they lie, so they are counted before.
            using (var reader = Open()) Count(reader);
            using (var reader = Open()) root = XElement.Load(reader, LoadOptions.SetLineInfo);
        }
        catch (XmlException error)
        {
            throw new InvalidDataException($"{name}: this is no sound SVG file. {error.Message}", error);
        }
        foreach (var node in root.DescendantNodesAndSelf())
            CheckElement(node as XElement ?? throw Refused("text"));
        return root;

        XmlReader Open() => XmlReader.Create(new MemoryStream(file), Settings);
    }

    void Count(XmlReader reader)
    {
        for (var nodes = 0; reader.Read();)
        {
            if (reader.Depth > Deepest) throw TooDeep();
            // Most elements have an end.
            if (++nodes > MostShapes * 2 + 1) throw TooMany();
        }
    }

    void CheckElement(XElement element)
    {
        if (!Elements.Contains(element.Name)) throw Refused($"<{element.Name.LocalName}>");
        foreach (var attribute in element.Attributes())
        {
            if (!Attributes.Contains(attribute.Name)) throw Refused($"the attribute \"{attribute.Name.LocalName}\"");
            var value = attribute.Value;
            var allowed = attribute switch
            {
                { IsNamespaceDeclaration: true } => value == Svg || value == Link,
                { Name.LocalName: "href" } when element.Name == Svg + "image" => EmbeddedPicture().IsMatch(value),
                { Name.LocalName: "href" } => Part().IsMatch(value),
                { Name.LocalName: "id" } => parts.TryAdd(value, element),
                _ => PartAsColour().IsMatch(value) || !Address().IsMatch(value),
            };
            if (!allowed) throw Refused($"{attribute.Name.LocalName}=\"{(value.Length > 80 ? value[..80] : value)}\"");
        }
    }

    /// <param name="depth">How many lie around the element, and around those that refer to it.</param>
    Effort Measure(XElement element, int depth)
    {
        if (!known.TryGetValue(element, out var effort))
        {
            if (depth > Deepest) throw TooDeep();
            effort = new(1, OutlineOf(element), PixelsOf(element), 1);
            foreach (var inner in element.Elements().Concat(PartsNamedBy(element)))
            {
                effort = effort.With(Measure(inner, depth + 1));
                if (effort is not { Shapes: <= MostShapes, Outlines: <= LongestOutlines, Pixels: <= MostPixels }) throw TooMany();
            }
            known[element] = effort;
        }
        return depth + effort.Depth > Deepest + 1 ? throw TooDeep() : effort;
    }

    static int OutlineOf(XElement element) => element.Attributes().Where(attribute => attribute.Name.LocalName is "d" or "points").Sum(attribute => attribute.Value.Length);

    /// <summary>Asked of the picture's first bytes: a small text can hold one that fills the memory.</summary>
    long PixelsOf(XElement element)
    {
        if (element.Name != Svg + "image") return 0;
        return element.Attributes().Where(attribute => attribute.Name.LocalName == "href").Sum(attribute =>
        {
            var bytes = new byte[attribute.Value.Length];
            if (!Convert.TryFromBase64String(attribute.Value[(attribute.Value.IndexOf(',') + 1)..], bytes, out var length))
                throw new InvalidDataException($"{name}: a picture within it is damaged.");
            using var codec = OutsidePictures.Open(name, bytes[..length]);
            return (long)codec.Info.Width * codec.Info.Height;
        });
    }

    IEnumerable<XElement> PartsNamedBy(XElement element)
    {
        foreach (var attribute in element.Attributes())
        {
            var id = attribute.Name.LocalName == "href" ? Part().Match(attribute.Value) : PartAsColour().Match(attribute.Value);
            if (id.Success)
                yield return parts.GetValueOrDefault(id.Groups[1].Value) ?? throw new InvalidDataException($"{name}: there is no part with the id \"{id.Groups[1].Value}\".");
        }
    }

    static string[] Names(string list) => list.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    InvalidDataException Refused(string what) => new($"{name}: a picture from outside may hold plain shapes and fetch nothing. {what} is refused.");

    InvalidDataException TooDeep() => new($"{name}: a picture from outside may not have more than {Deepest} groups inside each other, or repeat itself.");

    InvalidDataException TooMany() =>
        new($"{name}: a picture from outside may have {MostShapes} shapes, {LongestOutlines} letters of outlines and {MostPixels} pixels, with all repetitions. This has more.");

    [GeneratedRegex(@"^#([\w.-]+)\z")]
    private static partial Regex Part();

    /// <summary>For colours and for what cuts a shape out.</summary>
    [GeneratedRegex(@"^url\(#([\w.-]+)\)\z")]
    private static partial Regex PartAsColour();

    [GeneratedRegex(@"^data:image/(png|jpeg);base64,")]
    private static partial Regex EmbeddedPicture();

    /// <summary>Everything that numbers, colours and words do not need.</summary>
    [GeneratedRegex(@"[^-+.,#%()\w\s]|url\s*\(", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Address();

    /// <summary>What has to be drawn for an element, with all that lies in it and that it refers to.</summary>
    /// <param name="Outlines">Their letters; a corner has at least two.</param>
    /// <param name="Depth">How many lie inside each other.</param>
    readonly record struct Effort(long Shapes, long Outlines, long Pixels, int Depth)
    {
        public Effort With(Effort inner) => new(Shapes + inner.Shapes, Outlines + inner.Outlines, Pixels + inner.Pixels, Math.Max(Depth, inner.Depth + 1));
    }
}
