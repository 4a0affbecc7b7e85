namespace Corvel.Engine.Tests;

using System.Text;

public sealed class DrawingBookTests : IDisposable
{
    const string Button = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 40" data-slice="20 10" data-most="2" data-lip="6">
          <rect id="lip" y="10" width="60" height="30" fill="#800"/><rect id="face" width="60" height="34" rx="8" fill="#f00"/>
        </svg>
        """;

    const string Figure = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80">
          <rect x="20" y="20" width="40" height="40" fill="#00f"/>
          <g id="arm" data-pivot="20 40" data-fly="3 4 90"><rect x="5" y="35" width="20" height="10" fill="#f00"/><g id="hand" data-pivot="5 40"><circle cx="5" cy="40" r="4"/></g></g>
          <rect x="30" y="30" width="20" height="20" fill="#0f0"/>
        </svg>
        """;

    readonly string folder = Directory.CreateTempSubdirectory("drawings-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>A drawing with a mistake keeps no other out of the book.</summary>
    [Fact]
    public void APageHoldsAllThatItsDrawingSays()
    {
        foreach (var (name, text) in new[] { ("Button", Button), ("Figure", Figure), ("Torn", "<svg") })
            File.WriteAllText(Path.Combine(folder, name + ".svg"), text);
        var path = Path.Combine(folder, "book");
        DrawingBook.Write(folder, path);
        using var book = new DrawingBook(path);

        foreach (var text in new[] { Button, Figure })
            AssertSame(Sprite.FromSvg(Parse(text)), new("Drawing", Open(text, asFigure: false)!));
        AssertSamePart(FigureArt.Read(Parse(Figure)).Root, FigureArt.Read("Drawing", Open(Figure, asFigure: true)!).Root);
        Assert.Null(Open(Button, asFigure: true));
        Assert.Null(Open(Button.Replace("#f00", "#0f0"), asFigure: false));

        BinaryReader? Open(string text, bool asFigure) => book.Open(DrawingBook.Digest(Encoding.UTF8.GetBytes(text)), asFigure);
    }

    /// <summary>Then its drawing is read from its own file.</summary>
    /// <param name="length">What is left of the book, or less than 0: so much is missing. None: it is whole, and somebody holds it.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(-1)]
    [InlineData(null)]
    public void ABookThatCannotBeReadToItsEndHasNoPageThere(int? length)
    {
        File.WriteAllText(Path.Combine(folder, "Button.svg"), Button);
        var path = Path.Combine(folder, "book");
        DrawingBook.Write(folder, path);
        using var file = new FileStream(path, FileMode.Open, FileAccess.ReadWrite, length is null ? FileShare.None : FileShare.ReadWrite);
        if (length is { } left) file.SetLength(left < 0 ? file.Length + left : left);
        using var book = DrawingBook.Find(path);
        Assert.Null(book?.Open(DrawingBook.Digest(Encoding.UTF8.GetBytes(Button)), asFigure: false));
    }

    /// <summary>Whichever byte the disk has damaged: a page is right, or there is none.</summary>
    [Fact]
    public void ADamagedPageIsNone()
    {
        File.WriteAllText(Path.Combine(folder, "Button.svg"), Button);
        var path = Path.Combine(folder, "book");
        DrawingBook.Write(folder, path);
        var book = File.ReadAllBytes(path);
        var whole = Read(path)!;
        for (var place = 0; place < book.Length; place++)
        {
            book[place] ^= 0x84;
            File.WriteAllBytes(path + place, book);
            book[place] ^= 0x84;
            if (Read(path + place) is { } page) Assert.Equal(whole, page);
        }

        static byte[]? Read(string path)
        {
            using var book = DrawingBook.Find(path);
            using var page = book?.Open(DrawingBook.Digest(Encoding.UTF8.GetBytes(Button)), asFigure: false);
            return (page?.BaseStream as MemoryStream)?.ToArray();
        }
    }

    static SvgFile Parse(string text) => SvgFile.Read(new MemoryStream(Encoding.UTF8.GetBytes(text)), "Drawing");

    static void AssertSamePart(FigurePart expected, FigurePart actual)
    {
        Assert.Equal((expected.Name, expected.Pivot, expected.Flight, expected.Layers.Count), (actual.Name, actual.Pivot, actual.Flight, actual.Layers.Count));
        foreach (var (before, now) in expected.Layers.Zip(actual.Layers))
        {
            if (before.Part is { } part) AssertSamePart(part, now.Part!);
            else AssertSame(before.Sheet!, now.Sheet!);
        }
    }

    static void AssertSame(Sprite expected, Sprite actual)
    {
        Assert.Equal((expected.Name, expected.Size, expected.Corners, expected.Area, expected.LipDepth), (actual.Name, actual.Size, actual.Corners, actual.Area, actual.LipDepth));
        Assert.Equal(expected.StepFor(100), actual.StepFor(100));
        using var before = expected.Paint(0);
        using var now = actual.Paint(0);
        Assert.Equal(before.PeekPixels().GetPixelSpan(), now.PeekPixels().GetPixelSpan());
        if (expected.LipDepth == 0) return;
        AssertSame(expected.Lip!, actual.Lip!);
        AssertSame(expected.Face!, actual.Face!);
    }
}
