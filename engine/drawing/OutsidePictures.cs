namespace Corvel.Engine;

using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

/// <summary>
/// Reads pictures that did not come with the game. Nobody knows who made them: they are small enough for every machine, and
/// they fetch nothing.
/// </summary>
public static partial class OutsidePictures
{
    /// <summary>In bytes.</summary>
    public const int LargestFile = 8 * 1024 * 1024;

    /// <summary>In pixels, across and down.</summary>
    public const int Largest = 4096;

    static readonly XmlReaderSettings SvgSettings = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };

    /// <summary>A PNG or JPEG file, told by its first bytes. It is measured before any of its pixels is unpacked.</summary>
    /// <exception cref="InvalidDataException">It is too large, damaged, or of another kind.</exception>
    public static Texture Read(string name, byte[] file)
    {
        using var codec = Open(name, file);
        using var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) != SKCodecResult.Success)
            throw new InvalidDataException($"{name}: the picture is damaged.");
        bitmap.SetImmutable();
        return new(name, SKImage.FromBitmap(bitmap));
    }

    static SKCodec Open(string name, byte[] file)
    {
        if (file.Length > LargestFile)
            throw new InvalidDataException($"{name}: {file.Length} bytes are too many for a picture.");
        var codec = SKCodec.Create(new MemoryStream(file));
        if (codec is not { EncodedFormat: SKEncodedImageFormat.Png or SKEncodedImageFormat.Jpeg, Info: var info })
        {
            codec?.Dispose();
            throw new InvalidDataException($"{name}: this is neither a PNG nor a JPEG picture.");
        }
        if (info.Width <= Largest && info.Height <= Largest) return codec;
        codec.Dispose();
        throw new InvalidDataException($"{name}: {info.Width} x {info.Height} pixels are too many.");
    }

    /// <summary>Shapes may refer to each other, and hold pictures within themselves; whatever lies elsewhere is refused.</summary>
    /// <exception cref="InvalidDataException">The file names something outside itself, or takes too long to draw.</exception>
    internal static SvgFile ReadSvg(string name, byte[] file)
    {
        if (file.Length > LargestFile)
            throw new InvalidDataException($"{name}: {file.Length} bytes are too many for a picture.");
        XElement root;
        try
        {
            using var reader = XmlReader.Create(new MemoryStream(file), SvgSettings);
            root = XDocument.Load(reader).Root!;
        }
        catch (XmlException error)
        {
            throw new InvalidDataException($"{name}: this is no sound SVG file. {error.Message}", error);
        }
        foreach (var element in root.DescendantsAndSelf())
        {
            foreach (var attribute in element.Attributes().Where(attribute => !attribute.IsNamespaceDeclaration))
                if (attribute.Name.LocalName is "href" or "src" or "base") CheckReference(name, attribute.Value.Trim());
                else CheckStyle(name, attribute.Value);
            if (element.Name.LocalName == "style") CheckStyle(name, element.Value);
        }
        new SvgEffort(name, root).Check();
        using var checkedFile = new MemoryStream(file);
        return SvgFile.Read(checkedFile, name);
    }

    static void CheckReference(string name, string address)
    {
        if (address.StartsWith('#')) return;
        if (EmbeddedPicture().Match(address) is not { Success: true } embedded) throw NamesOther(name, address);
        // A small text can hold a picture that fills the memory.
        Open(name, Convert.FromBase64String(address[embedded.Length..])).Dispose();
    }

    static void CheckStyle(string name, string style)
    {
        // With backslashes, addresses can be written so that nobody recognises them.
        if (style.Contains('\\') || style.Contains("@import", StringComparison.OrdinalIgnoreCase))
            throw NamesOther(name, style);
        foreach (Match address in StyleAddress().Matches(style))
            if (!address.Groups[1].Value.StartsWith('#')) throw NamesOther(name, address.Value);
    }

    static InvalidDataException NamesOther(string name, string address) =>
        new($"{name}: a picture from outside may fetch nothing, and this one names \"{(address.Length > 80 ? address[..80] : address)}\".");

    [GeneratedRegex(@"^data:image/(png|jpeg);base64,", RegexOptions.CultureInvariant)]
    private static partial Regex EmbeddedPicture();

    [GeneratedRegex(@"url\s*\(\s*[""']?([^)]*)", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex StyleAddress();
}
