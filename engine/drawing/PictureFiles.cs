namespace Corvel.Engine;

using System.Collections.Concurrent;
using SkiaSharp;

/// <summary>
/// Reads sprites and textures from the game's files. Shapes take long to read and little room: they are kept for all worlds of
/// the program, one after the other or side by side, as long as their file stays the same.
/// </summary>
static class PictureFiles
{
    static readonly ConcurrentDictionary<(string Address, string? Part, Type Kind), (byte[] Digest, object Picture)> Known = new();

    public static Sprite ReadSprite(AssetFile file)
    {
        if (file.Extension != ".svg") return new(file.Name, ReadTexture(file));
        if (FindWindow(file.Part) is { } window) return new($"{file.Path}[{file.Part}]", ReadSprite(file with { Part = null }), window);
        return ReadShapes(file, shapes => Sprite.FromSvg(shapes, file.Part), page => new(file.Path, page));
    }

    /// <summary>Of "places/Title[0 300 1240 400]" only these 1240 x 400 units show, at their own place: no others are painted.</summary>
    static SKRect? FindWindow(string? part)
    {
        if (part?.Split(' ') is not [var x, var y, var width, var height]) return null;
        return int.TryParse(x, out var left) && int.TryParse(y, out var top) && int.TryParse(width, out var across) && int.TryParse(height, out var down)
            ? SKRect.Create(left, top, across, down)
            : null;
    }

    public static FigureArt ReadFigure(AssetFile file) => ReadShapes(file, FigureArt.Read, page => FigureArt.Read(file.Path, page));

    /// <summary>Shapes become as many pixels as they have units.</summary>
    public static Texture ReadTexture(AssetFile file)
    {
        if (file.Extension == ".svg") return new(file.Name, ReadSprite(file).Paint(0));
        if (file.IsFromOutside) return OutsidePictures.Read(file.Path, file.ReadBytes());
        using var stream = file.Open();
        return new(file.Name, SKImage.FromEncodedData(stream) ?? throw new InvalidDataException($"{file.Path}: this is no picture that can be read."));
    }

    static T ReadShapes<T>(AssetFile file, Func<SvgFile, T> make, Func<BinaryReader, T> read) where T : class
    {
        // Whoever draws shapes fetches whatever they name, and goes on however long it takes: so only the game's own are drawn.
        if (file.IsFromOutside) throw new InvalidDataException($"{file.Path}: this is neither a PNG nor a JPEG picture.");
        var bytes = file.ReadBytes();
        var (key, digest) = ((file.Address, file.Part, typeof(T)), DrawingBook.Digest(bytes));
        if (Known.TryGetValue(key, out var known) && known.Digest.AsSpan().SequenceEqual(digest))
            return (T)known.Picture;
        using var page = file.Part is null ? DrawingBook.Installed?.Open(digest, asFigure: typeof(T) == typeof(FigureArt)) : null;
        using var stream = new MemoryStream(bytes);
        var picture = page is null ? make(SvgFile.Read(stream, file.Path)) : read(page);
        Known[key] = (digest, picture);
        return picture;
    }
}
