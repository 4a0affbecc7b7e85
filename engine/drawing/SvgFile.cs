namespace Corvel.Engine;

using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

/// <summary>An SVG file whose groups can be drawn one by one. Whatever is wrong with it is told with its name.</summary>
public sealed class SvgFile
{
    static readonly XName Definitions = (XNamespace)"http://www.w3.org/2000/svg" + "defs";

    readonly XElement root;

    SvgFile(string name, XElement root)
    {
        (Name, this.root) = (name, root);
        Size = ReadNumbers("viewBox") is [_, _, var width, var height] && width > 0 && height > 0
            ? new(width, height)
            : throw new InvalidDataException($"{name}: the picture says no size; it needs viewBox=\"0 0 width height\".");
        Corners = ReadNumbers("data-slice") is [var across, var down] ? new(across, down) : default;
        FillGradients(root);
        Most = ReadNumbers("data-most") is [var most] ? most : float.PositiveInfinity;
        LipDepth = ReadNumbers("data-lip") is [var depth] && root.Elements().Any(element => (string?)element.Attribute("id") == "lip") ? depth : 0;
    }

    public string Name { get; }

    /// <summary>In the file's own units.</summary>
    public Vector2 Size { get; }

    /// <summary>The corners that keep their shape when the picture is stretched; a height of 0: they grow with it.</summary>
    public Vector2 Corners { get; }

    /// <summary>So many times its size it is painted at most, and stretched beyond: for what has no sharp edges.</summary>
    public float Most { get; }

    /// <summary>How far the face of a button stands above its lip, which is the part called "lip".</summary>
    public float LipDepth { get; }

    internal XElement Root => root;

    public static SvgFile Read(string path)
    {
        using var file = File.OpenRead(path);
        return Read(file, path);
    }

    public static SvgFile Read(Stream stream, string name)
    {
        try
        {
            return new(name, XDocument.Load(stream, LoadOptions.SetLineInfo).Root!);
        }
        catch (XmlException error)
        {
            throw new InvalidDataException($"{name}: this is no sound SVG file. {error.Message}", error);
        }
    }

    public SKPicture Picture() => Draw([.. root.Elements().Where(element => element.Name != Definitions)]);

    /// <summary>The group of this id alone, where it stands in the whole.</summary>
    public SKPicture Picture(string id) => Draw([Find(id)]);

    /// <summary>Everything but one part.</summary>
    public SKPicture PictureWithout(string id) => Draw([.. root.Elements().Where(element => element.Name != Definitions && (string?)element.Attribute("id") != id)]);

    public XElement Find(string id) =>
        root.Descendants().FirstOrDefault(element => (string?)element.Attribute("id") == id)
        ?? throw new InvalidDataException($"{Name}: there is no part with the id \"{id}\".");

    /// <summary>
    /// Where one of two colours stands at an end and the other does not, Skia forgets their places when it writes a picture down:
    /// so each end gets a stop of its own, which changes nothing else.
    /// </summary>
    static void FillGradients(XElement root)
    {
        foreach (var gradient in root.Descendants().Where(element => element.Name.LocalName is "linearGradient" or "radialGradient").ToList())
        {
            if (gradient.Elements().ToList() is not [var first, var last]) continue;
            if ((string?)first.Attribute("offset") is not "0") first.AddBeforeSelf(CopyTo(first, 0));
            if ((string?)last.Attribute("offset") is not "1") last.AddAfterSelf(CopyTo(last, 1));
        }

        static XElement CopyTo(XElement stop, int end)
        {
            var copy = new XElement(stop);
            copy.SetAttributeValue("offset", end);
            return copy;
        }
    }

    /// <summary>Draws some elements with all that they refer to and the placement of the groups around them.</summary>
    internal SKPicture Draw(IReadOnlyList<XElement> elements)
    {
        var picture = new XElement(root.Name, root.Attributes(), root.Elements(Definitions));
        foreach (var element in elements) picture.Add(WithSurroundings(element));
        using var svg = new SKSvg();
        using var reader = picture.CreateReader();
        svg.Load(reader);
        if (svg.Picture is not { } drawn) throw new InvalidDataException($"{Name}: nothing in it can be drawn.");
        // The picture belongs to the reader, so a copy of it is recorded.
        using var recorder = new SKPictureRecorder();
        var bounds = SKRect.Create(-Size.X, -Size.Y, Size.X * 3, Size.Y * 3);
        recorder.BeginRecording(bounds).DrawPicture(drawn);
        return recorder.EndRecording();
    }

    XElement WithSurroundings(XElement element)
    {
        var result = new XElement(element);
        for (var group = element.Parent; group is not null && group != root; group = group.Parent)
            result = new(group.Name, group.Attributes(), result);
        return result;
    }

    float[] ReadNumbers(string attribute) => ReadNumbers(root, attribute) ?? [];

    internal float[]? ReadNumbers(XElement element, string attribute)
    {
        if ((string?)element.Attribute(attribute) is not { } text) return null;
        try
        {
            return [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
        }
        catch (FormatException error)
        {
            throw new InvalidDataException($"{Name}({((IXmlLineInfo)element).LineNumber}): {attribute}=\"{text}\" are no numbers.", error);
        }
    }
}
