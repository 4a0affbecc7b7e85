namespace Corvel.Engine.Tests;

using System.Globalization;
using System.Text;
using SkiaSharp;

public sealed class OutsidePictureTests
{
    static readonly string Small = Convert.ToBase64String(Paint(2, 2));

    [Theory]
    [InlineData("""<path id="a" d="M0 0h9v9z"/><use href="#a" fill="url(#b)"/><linearGradient id="b"><stop stop-color="#fff"/></linearGradient>""")]
    [InlineData("""<image width="5" height="5" xlink:href="data:image/png;base64,SMALL"/>""")]
    [InlineData("""<clipPath id="a"><circle r="3"/></clipPath><g clip-path="url(#a)" transform="translate(1 2)"><!-- a pond --><rect width="9" height="9"/></g>""")]
    public void PlainShapesFromOutsideAreDrawn(string content)
    {
        using var painted = Sprite.FromSvg(Read(content)).Paint(0);
        using var pixels = painted.PeekPixels();
        Assert.Contains(pixels.GetPixelSpan<uint>().ToArray(), pixel => pixel != 0);
    }

    [Fact]
    public void TheServicesBannersAreDrawn() => Assert.All(Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "parcels"), "*.svg", SearchOption.AllDirectories), file =>
        OutsideShapes.Read(file, File.ReadAllBytes(file)).Picture().Dispose());

    /// <summary>One for each way in which a drawing can name something, and the ways to hide it.</summary>
    [Theory]
    [InlineData("""<image width="5" height="5" href="http://localhost/a.png"/>""")]
    [InlineData("""<image width="5" height="5" xlink:href="file:///dev/zero"/>""")]
    [InlineData("""<image width="5" height="5" href="data:image/svg+xml;base64,SMALL"/>""")]
    [InlineData("""<image width="5" height="5" href="data:image/png;base64,LARGE"/>""")]
    [InlineData("""<image width="5" height="5"><set attributeName="href" to="http://localhost/a.png"/></image>""")]
    [InlineData("""<image width="5" height="5"><animate attributeName="href" values="file:///dev/zero"/></image>""")]
    [InlineData("""<use href="a.svg#a"/>""")]
    [InlineData("""<use><set attributeName="href" to="http://localhost/a.svg#a"/></use>""")]
    [InlineData("""<linearGradient href="http://localhost/a.svg#a"/>""")]
    [InlineData("""<path d="M0 0h9v9z" fill="URL( 'file:///a.svg#b')"/>""")]
    [InlineData("""<path d="M0 0h9v9z" stroke="url(a.svg#b)"/>""")]
    [InlineData("""<path d="M0 0h9v9z" clip-path="url(http://localhost/a.svg#b)"/>""")]
    [InlineData("""<linearGradient><stop stop-color="url(a.svg#b)"/></linearGradient>""")]
    [InlineData("""<path d="M0 0h9v9z" mask="url(http://localhost/a.svg#b)"/>""")]
    [InlineData("""<path d="M0 0h9v9z" marker-end="url(http://localhost/a.svg#b)"/>""")]
    [InlineData("""<path d="M0 0h9v9z" style="fill:\75rl(a.svg#b)"/>""")]
    [InlineData("""<style>@import "a.css";</style><path d="M0 0h9v9z"/>""")]
    [InlineData("""<style>@font-face{font-family:a;src:url(http://localhost/a.ttf)}</style><text font-family="a">a</text>""")]
    [InlineData("""<filter id="a"><feImage href="http://localhost/a.png"/></filter><path d="M0 0h9v9z" filter="url(#a)"/>""")]
    [InlineData("""<pattern id="a" href="http://localhost/a.svg#a"/>""")]
    [InlineData("""<text><tref href="http://localhost/a.svg#a"/></text>""")]
    [InlineData("""<script href="http://localhost/a.js"/>""")]
    [InlineData("""<foreignObject><img xmlns="http://www.w3.org/1999/xhtml" src="http://localhost/a.png"/></foreignObject>""")]
    [InlineData("""<g xml:base="http://localhost/"><path d="M0 0h9v9z"/></g>""")]
    [InlineData("""<?xml-stylesheet href="http://localhost/a.css"?><path d="M0 0h9v9z"/>""")]
    public void ShapesFromOutsideFetchNothing(string content) => Assert.Throws<InvalidDataException>(() => Read(content));

    /// <summary>Each is a file of at most some megabytes that would keep a thread busy for most of a minute or for ever, or end the program.</summary>
    [Fact]
    public void ShapesWithoutEndAreRefusedAtOnce()
    {
        Refuse(Repeat("<g>", 900_000) + Repeat("</g>", 900_000));
        Refuse($"<filter id='a'>{Repeat("<feGaussianBlur stdDeviation='9'/>", 20_000)}</filter><path d='M0 0h9v9z' filter='url(#a)'/>");
        Refuse($"<filter id='a'><feGaussianBlur stdDeviation='9'/></filter>{Repeat("<path d='M0 0h9v9z' filter='url(#a)'/>", 9_000)}");
        Refuse($"<marker id='a'><path d='M0 0h9v9z'/></marker><path marker-mid='url(#a)' d='M0 0{Repeat("h1v1", 400_000)}'/>");
        Refuse($"<image id='a' width='9' height='9' href='data:image/png;base64,{Convert.ToBase64String(Paint(4096, 4096))}'/>{Repeat("<use href='#a'/>", 5_000)}");
        Refuse($"<path id='a' d='M0 0h9v9z'/><text><textPath href='#a'>{new string('a', 100_000)}</textPath></text>");
        // The same with nothing but what is allowed.
        Refuse($"<image id='a' width='9' height='9' href='data:image/png;base64,{Convert.ToBase64String(Paint(4096, 4096))}'/><use href='#a'/>");
        Refuse($"<path d='M0 0{Repeat("h1v1", 400_000)}'/>");
        Refuse($"<path id='a' d='M0 0{Repeat("h1v1", 10_000)}'/>{Repeat("<use href='#a'/>", 9)}");
        Refuse(Levels("<g id='a{0}'>{1}</g>", "<use href='#a{0}'/>"));
        Refuse(Levels("<clipPath id='a{0}'>{1}</clipPath>", "<path d='M0 0h9v9z' clip-path='url(#a{0})'/>"));
        Refuse("<g id='a'><use href='#a'/></g>");
        Refuse(string.Concat(Enumerable.Range(0, 1_000).Select(i => $"<use id='a{i}' href='#a{i + 1}'/>")) + "<g id='a1000'/>");
        // The second could be the heavy one.
        Refuse("<g id='a'/><g id='a'/>");

        // Nine, of which each repeats the one below tenfold.
        static string Levels(string level, string repeated) => string.Concat(Enumerable.Range(1, 9).Select(i =>
            string.Format(CultureInfo.InvariantCulture, level, i, Repeat(string.Format(CultureInfo.InvariantCulture, repeated, i - 1), 10)))) + "<path id='a0' d='M0 0h9v9z'/>";

        static string Repeat(string text, int times) => new StringBuilder().Insert(0, text, times).ToString();

        static void Refuse(string content) => Assert.Throws<InvalidDataException>(() => Read(content));
    }

    [Theory]
    [InlineData(1, "0 0 900000 9")]
    [InlineData(100, "0 0 4096 4096")]
    public void ShapesFromOutsideAreNoLargerThanPictures(int shapes, string viewBox) =>
        Assert.Contains("units are too many", Assert.Throws<InvalidDataException>(() => Read(new StringBuilder().Insert(0, "<path d='M0 0h9v9z'/>", shapes).ToString(), viewBox)).Message);

    static SvgFile Read(string content, string viewBox = "0 0 9 9") => OutsideShapes.Read("a.svg", Encoding.UTF8.GetBytes(
        $"""<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="{viewBox}">{content}</svg>"""
            .Replace("SMALL", Small).Replace("LARGE", Convert.ToBase64String(Paint(5000, 1)))));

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
        Assert.Contains("scans", Refuse([.. Paint(8, 8, SKEncodedImageFormat.Jpeg), .. Enumerable.Repeat<byte[]>([0xff, 0xda], 100).SelectMany(scan => scan)]));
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
