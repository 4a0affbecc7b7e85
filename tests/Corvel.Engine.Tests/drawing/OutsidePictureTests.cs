/*
 * Checks that pictures marked as from outside are refused with an InvalidDataException that names
 * the cause: drawings by the PictureFiles readers, unfit pixel files by OutsidePictures.Read.
 * Paint makes real image files with SkiaSharp, the second test spoils some of them, and Refuse
 * hands them to Read and returns the message. Checksum mends the header after its size was
 * altered.
 */
namespace Corvel.Engine.Tests;

using SkiaSharp;

public sealed class OutsidePictureTests
{
    /// <summary>The library that draws them fetches whatever they name, and draws on however long it takes.</summary>
    [Fact]
    public void DrawingsFromOutsideAreRefused()
    {
        var drawing = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><path d="M0 0h9v9z"/></svg>"""u8.ToArray();
        var file = new AssetFile("banners/Pond", null, "parcel/banners/Pond.svg", () => new MemoryStream(drawing)) { IsFromOutside = true };
        foreach (var read in new Func<AssetFile, object>[] { PictureFiles.ReadSprite, PictureFiles.ReadTexture, PictureFiles.ReadFigure })
            Assert.Contains("neither a PNG nor a JPEG", Assert.Throws<InvalidDataException>(() => read(file)).Message);
        Assert.False(AssetBundle.Holds("banners/Pond.svg"));
    }

    [Fact]
    public void PixelsAreUnpackedOnlyIfTheyAreFewEnough()
    {
        using var photo = OutsidePictures.Read("photo", Paint(40, 30, SKEncodedImageFormat.Jpeg));
        Assert.Equal(new(40, 30), photo.Size);

        // The width and the height that the header of a PNG file promises, with its checksum.
        foreach (var (place, size) in new[] { (16, "8192 x 8"), (20, "8 x 8192") })
        {
            var huge = Paint(8, 8);
            // A PNG header keeps its width at byte 16 and its height at 20, highest byte first, so
            // 0, 0, 0x20, 0 reads as 8192.
            new byte[] { 0, 0, 0x20, 0 }.CopyTo(huge, place);
            // The sum covers the four letters of the part's name and its 13 bytes, 12 to 28, and
            // stands at 29. With the old sum the file would count as damaged, whatever its size.
            Checksum(huge.AsSpan(12, 17)).CopyTo(huge, 29);
            Assert.Contains($"{size} pixels", Refuse(huge));
        }
        Assert.Contains("neither", Refuse(Paint(8, 8, SKEncodedImageFormat.Webp)));
        Assert.Contains("neither", Refuse("<html>"u8.ToArray()));
        Assert.Contains("damaged", Refuse(Paint(300, 300)[..^200]));
        // Each added pair 0xff, 0xda is the JPEG marker that starts a scan.
        Assert.Contains("scans", Refuse([.. Paint(8, 8, SKEncodedImageFormat.Jpeg), .. Enumerable.Repeat<byte[]>([0xff, 0xda], 100).SelectMany(scan => scan)]));
        Assert.Contains("bytes", Refuse(new byte[OutsidePictures.LargestFile + 1]));

        static string Refuse(byte[] file) => Assert.Throws<InvalidDataException>(() => OutsidePictures.Read("a", file)).Message;
    }

    static byte[] Paint(int width, int height, SKEncodedImageFormat format = SKEncodedImageFormat.Png)
    {
        using var bitmap = new SKBitmap(width, height);
        bitmap.Erase(SKColors.Orange);
        // The remainder keeps y inside the bitmap. From i = 136 on the product reaches into the
        // alpha byte, which the OR fills anyway.
        for (var i = 0; i < Math.Min(width, height); i++) bitmap.SetPixel(i, i * i % height, new((uint)i * 123456 | 0xFF000000));
        using var data = bitmap.Encode(format, 90);
        return data.ToArray();
    }

    /// <summary>CRC-32, as PNG files have it behind each part.</summary>
    static byte[] Checksum(ReadOnlySpan<byte> part)
    {
        var sum = uint.MaxValue;
        foreach (var value in part)
        {
            sum ^= value;
            for (var bit = 0; bit < 8; bit++) sum = (sum >> 1) ^ ((sum & 1) * 0xEDB88320);
        }
        sum = ~sum;
        return [(byte)(sum >> 24), (byte)(sum >> 16), (byte)(sum >> 8), (byte)sum];
    }
}
