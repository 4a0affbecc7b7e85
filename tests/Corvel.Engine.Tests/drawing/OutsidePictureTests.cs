namespace Corvel.Engine.Tests;

using System.Globalization;
using System.Text;
using SkiaSharp;

public sealed class OutsidePictureTests
{
    static readonly string Small = Convert.ToBase64String(Paint(2, 2));

    [Theory]
    [InlineData("""<path id="a" d="M0 0h9v9z"/><use href="#a" style="fill:url(#b)"/>""", true)]
    [InlineData("""<image width="5" height="5" href="data:image/png;base64,SMALL"/>""", true)]
    [InlineData("""<image width="5" height="5" href="data:image/png;base64,LARGE"/>""", false)]
    [InlineData("""<image width="5" height="5" href="data:image/svg+xml;base64,SMALL"/>""", false)]
    [InlineData("""<image width="5" height="5" xlink:href="https://example.com/a.png"/>""", false)]
    [InlineData("""<image width="5" height="5" href="/etc/passwd"/>""", false)]
    [InlineData("""<path d="M0 0h9v9z" fill="URL( 'file:///a.svg#b')"/>""", false)]
    [InlineData("""<path d="M0 0h9v9z" style="fill:\75rl(a.svg#b)"/>""", false)]
    [InlineData("""<style>@import "a.css";</style><path d="M0 0h9v9z"/>""", false)]
    [InlineData("""<g xml:base="https://example.com/"><path d="M0 0h9v9z"/></g>""", false)]
    public void ShapesFromOutsideFetchNothing(string content, bool passes)
    {
        var svg = $"""<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 9 9">{content}</svg>"""
            .Replace("SMALL", Small).Replace("LARGE", Convert.ToBase64String(Paint(5000, 1)));
        var reading = Record.Exception(() => OutsidePictures.ReadSvg("a.svg", Encoding.UTF8.GetBytes(svg)));
        Assert.Equal(passes ? null : typeof(InvalidDataException), reading?.GetType());
    }

    /// <summary>Each is a small file that would keep the machine busy for ever, or end the program.</summary>
    [Fact]
    public void ShapesWithoutEndAreRefusedAtOnce()
    {
        Refuse(string.Concat(Enumerable.Repeat("<g>", 20_000)) + string.Concat(Enumerable.Repeat("</g>", 20_000)));
        Refuse(Levels("<g id='a{0}'>{1}</g>", "<use href='#a{0}'/>"));
        Refuse(Levels("<pattern id='a{0}'>{1}</pattern>", "<path d='M0 0h9v9z' style='fill:url(#a{0})'/>"));
        Refuse("<style>path{fill:url('#a')}</style><pattern id='a'><path d='M0 0h9v9z'/></pattern>");
        Refuse("<g id='a'><use href='#a'/></g>");
        Refuse(string.Concat(Enumerable.Range(0, 5_000).Select(i => $"<use id='a{i}' href='#a{i + 1}'/>")));

        // Nine, of which each repeats the one below tenfold.
        static string Levels(string level, string repeated) => string.Concat(Enumerable.Range(1, 9).Select(i =>
            string.Format(CultureInfo.InvariantCulture, level, i, string.Concat(Enumerable.Repeat(string.Format(CultureInfo.InvariantCulture, repeated, i - 1), 10))))) + "<path id='a0' d='M0 0h9v9z'/>";

        static void Refuse(string content) =>
            Assert.Throws<InvalidDataException>(() => OutsidePictures.ReadSvg("a.svg", Encoding.UTF8.GetBytes($"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 9 9'>{content}</svg>")));
    }

    [Fact]
    public void PixelsAreUnpackedOnlyIfTheyAreFewEnough()
    {
        using var photo = OutsidePictures.Read("photo", Paint(40, 30, SKEncodedImageFormat.Jpeg));
        Assert.Equal(new(40, 30), photo.Size);

        var huge = Paint(8, 8);
        // The width that the header of a PNG file promises, with its checksum.
        new byte[] { 0, 0, 0x20, 0 }.CopyTo(huge, 16);
        Checksum(huge.AsSpan(12, 17)).CopyTo(huge, 29);
        Assert.Contains("8192 x 8 pixels", Refuse(huge));
        Assert.Contains("neither", Refuse(Paint(8, 8, SKEncodedImageFormat.Webp)));
        Assert.Contains("neither", Refuse("<html>"u8.ToArray()));
        Assert.Contains("damaged", Refuse(Paint(300, 300)[..^200]));
        Assert.Contains("bytes", Refuse(new byte[OutsidePictures.LargestFile + 1]));

        static string Refuse(byte[] file) => Assert.Throws<InvalidDataException>(() => OutsidePictures.Read("a", file)).Message;
    }

    static byte[] Paint(int width, int height, SKEncodedImageFormat format = SKEncodedImageFormat.Png)
    {
        using var bitmap = new SKBitmap(width, height);
        bitmap.Erase(SKColors.Orange);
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
