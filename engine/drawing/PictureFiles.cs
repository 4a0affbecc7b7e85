namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Reads sprites and textures from the game's files.</summary>
static class PictureFiles
{
    public static Sprite ReadSprite(AssetFile file) =>
        file.Extension == ".svg" ? Sprite.FromSvg(ReadShapes(file), file.Part) : new(file.Name, ReadTexture(file));

    public static FigureArt ReadFigure(AssetFile file) => FigureArt.Read(ReadShapes(file));

    /// <summary>Shapes become as many pixels as they have units.</summary>
    public static Texture ReadTexture(AssetFile file)
    {
        if (file.Extension == ".svg")
        {
            using var sprite = ReadSprite(file);
            return new(file.Name, sprite.Paint(0));
        }
        if (file.IsFromOutside) return OutsidePictures.Read(file.Path, file.ReadBytes());
        using var stream = file.Open();
        return new(file.Name, SKImage.FromEncodedData(stream) ?? throw new InvalidDataException($"{file.Path}: this is no picture that can be read."));
    }

    static SvgFile ReadShapes(AssetFile file)
    {
        if (file.IsFromOutside) return OutsidePictures.ReadSvg(file.Path, file.ReadBytes());
        using var stream = file.Open();
        return SvgFile.Read(stream, file.Path);
    }
}
