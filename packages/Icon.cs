namespace Corvel.Packages;

using System.Buffers.Binary;
using System.Text;
using Corvel.Engine;
using SkiaSharp;

/// <summary>The game's sign in the files that systems read icons from.</summary>
sealed class Icon(string file)
{
    readonly SvgFile drawing = SvgFile.Read(file);

    public byte[] Paint(int size)
    {
        using var shapes = drawing.Picture();
        using var picture = new SKBitmap(size, size);
        using (var canvas = new SKCanvas(picture))
        {
            canvas.Scale(size / drawing.Size.X);
            canvas.DrawPicture(shapes);
        }
        return picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// <summary>An ICO file: a list of the pictures, then the pictures.</summary>
    public byte[] ForWindows()
    {
        var pictures = new[] { 16, 24, 32, 48, 64, 128, 256 }.Select(size => (Size: size, Data: Paint(size))).ToList();
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write((ushort)0);
        writer.Write((ushort)1);
        writer.Write((ushort)pictures.Count);
        var place = 6 + 16 * pictures.Count;
        foreach (var (size, data) in pictures)
        {
            // 256 is written as 0.
            writer.Write([(byte)size, (byte)size, 0, 0]);
            writer.Write((ushort)1);
            writer.Write((ushort)32);
            writer.Write(data.Length);
            writer.Write(place);
            place += data.Length;
        }
        pictures.ForEach(picture => writer.Write(picture.Data));
        return file.ToArray();
    }

    /// <summary>An ICNS file: each picture behind its kind and length.</summary>
    public byte[] ForMac()
    {
        // The small ones for plain displays, "icp4" and "icp5", are missing: there, Macs show the PNG of an app scrambled.
        var pictures = new[] { ("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024) }.Select(kind => Block(kind.Item1, Paint(kind.Item2)));
        return Block("icns", [.. pictures.SelectMany(picture => picture)]);
    }

    static byte[] Block(string kind, byte[] data)
    {
        var length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, data.Length + 8);
        return [.. Encoding.ASCII.GetBytes(kind), .. length, .. data];
    }
}
