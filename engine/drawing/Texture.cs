namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Pixels that may be drawn, read and written.</summary>
public sealed class Texture : IAsset, IDisposable
{
    SKImage? image;
    SKBitmap? bitmap;

    public Texture(string name, int width, int height)
    {
        Name = name;
        bitmap = new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        Size = new(width, height);
    }

    /// <param name="paint">Gives each pixel its colour, counted from the upper left corner.</param>
    public Texture(string name, int width, int height, Func<int, int, Color> paint) : this(name, width, height)
    {
        var colors = new SKColor[width * height];
        for (var i = 0; i < colors.Length; i++) colors[i] = paint(i % width, i / width).ToSkia();
        bitmap!.Pixels = colors;
    }

    public Texture(string name, SKImage image)
    {
        (Name, this.image) = (name, image);
        Size = new(image.Width, image.Height);
    }

    public string Name { get; }

    public Vector2 Size { get; private set; }

    /// <summary>Sharp squares instead of smooth steps when the texture is drawn enlarged.</summary>
    public bool PointFilter { get; set; }

    internal SKImage Image => image ??= SKImage.FromBitmap(bitmap);

    /// <summary>The colour of a pixel, counted from the upper left corner.</summary>
    public Color this[int x, int y]
    {
        get => Pixels.GetPixel(x, y).ToEngine();
        set
        {
            Pixels.SetPixel(x, y, value.ToSkia());
            image?.Dispose();
            image = null;
        }
    }

    /// <summary>Replaces everything; used by cameras that draw into a texture.</summary>
    internal void Take(SKImage next)
    {
        image?.Dispose();
        bitmap?.Dispose();
        (image, bitmap, Size) = (next, null, new(next.Width, next.Height));
    }

    public void SavePng(string path)
    {
        using var data = Image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    public void Dispose()
    {
        image?.Dispose();
        bitmap?.Dispose();
    }

    SKBitmap Pixels => bitmap ??= SKBitmap.FromImage(Image);
}
