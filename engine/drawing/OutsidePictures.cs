namespace Corvel.Engine;

using SkiaSharp;

/// <summary>
/// Reads pictures that did not come with the game. Nobody knows who made them: they are small enough for every machine, and
/// they fetch nothing.
/// </summary>
public static class OutsidePictures
{
    /// <summary>In bytes.</summary>
    public const int LargestFile = 8 * 1024 * 1024;

    /// <summary>In pixels, across and down.</summary>
    public const int Largest = 4096;

    /// <summary>A photo has about ten. Each goes over all pixels again, and needs no more than 33 bytes.</summary>
    const int MostScans = 100;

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
        // Among the pixels of a JPEG file, these two bytes never follow each other.
        if (file is [0xff, 0xd8, ..] && file.AsSpan().Count((ReadOnlySpan<byte>)[0xff, 0xda]) > MostScans)
            throw new InvalidDataException($"{name}: the picture has more than {MostScans} scans.");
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
}
