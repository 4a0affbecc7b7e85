namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Reads sprites and textures from the game's files.</summary>
static class PictureFiles
{
    public static Sprite ReadSprite(AssetFile file)
    {
        if (file.Extension != ".svg") return new(file.Name, ReadTexture(file));
        using var stream = file.Open();
        return Sprite.FromSvg(SvgFile.Read(stream, file.Path), file.Part);
    }

    public static FigureArt ReadFigure(AssetFile file)
    {
        using var stream = file.Open();
        return FigureArt.Read(SvgFile.Read(stream, file.Path));
    }

    /// <summary>Shapes become as many pixels as they have units.</summary>
    public static Texture ReadTexture(AssetFile file)
    {
        if (file.Extension == ".svg")
        {
            using var sprite = ReadSprite(file);
            return new(file.Name, sprite.Paint(0));
        }
        using var stream = file.Open();
        return new(file.Name, SKImage.FromEncodedData(stream) ?? throw new InvalidDataException($"{file.Path}: this is no picture that can be read."));
    }
}
