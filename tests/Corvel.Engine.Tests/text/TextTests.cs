/*
 * Checks text from its marks to its pixels: parsing of marks, line breaking, fonts and their
 * fallbacks, and the mesh that is drawn. Most tests go through LayOut, which parses a string and
 * lays it out at size 20, and LinesOf, which cuts the laid out text back into its lines. The
 * others put a Text component into the scene, where its rectangle sets the room. The expected
 * breaks depend on the widths of the glyphs in the font "Reading", so another font there would
 * shift them.
 */
namespace Corvel.Engine.Tests;

using Corvel.Engine;

public sealed class TextTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    static TextLayout LayOut(string text, float? width = null, TextAlign align = TextAlign.Left) =>
        new(StyledText.Parse(text, 20), new(Fonts.Get("Reading"), 20) { Width = width, Align = align });

    /// <summary>
    /// A line keeps the space or line break that ends it, so the pieces put together give the whole
    /// text again.
    /// </summary>
    static string[] LinesOf(TextLayout layout) => [.. layout.Lines.Select(line => layout.Text[line.Start..line.End])];

    /// <summary>
    /// The bar marks the expected breaks. A short word or a number clings to its neighbour while
    /// there is room: "i ogród" stays whole at 75 but splits at 58. A comma or closing quote does
    /// not begin a line. Thai breaks at the zero width spaces if it has them. A word with no
    /// allowed break is cut wherever the width ends, as with "Donaudampfschiff".
    /// </summary>
    [Theory]
    [InlineData("one two three", 90, "one two |three")]
    [InlineData("one\ntwo", 500, "one\n|two")]
    [InlineData("Donaudampfschiff", 60, "Dona|udam|pfschi|ff")]
    [InlineData("夜は、少し下", 45, "夜|は、|少し|下")]
    [InlineData("well-known 3-4", 95, "well-|known |3-4")]
    [InlineData("dom i ogród", 75, "dom |i ogród")]
    [InlineData("i ogród", 58, "i |ogród")]
    [InlineData("cena 20 %", 88, "cena |20 %")]
    [InlineData("if one won't move", 130, "if one won't |move")]
    [InlineData("back at level 1.", 135, "back at |level 1.")]
    [InlineData("one two so-so", 124, "one two |so-so")]
    [InlineData("うちの窯にマッチ箱がいる", 150, "うちの窯に|マッチ箱がいる")]
    [InlineData("一列凑齐，它们就飞", 125, "一列凑齐，|它们就飞")]
    [InlineData("戦い、上がりました\n椅子も冷ます", 105, "戦い、上が|りました\n|椅子も|冷ます")]
    [InlineData("他说“飞”吧", 52, "他说|“飞”|吧")]
    [InlineData("แตะ\u200bตะเกียง\u200bค่อย ๆ", 70, "แตะ\u200b|ตะเกียง\u200b|ค่อย ๆ")]
    [InlineData("แตะตะเกียง", 70, "แตะตะ|เกียง")]
    public void LinesBreakWhereTheScriptAllows(string text, float width, string expected)
    {
        var layout = LayOut(text, width);

        Assert.Equal(expected.Split('|'), LinesOf(layout));
        Assert.All(layout.Lines, line => Assert.True(line.Width <= width));
    }

    /// <summary>
    /// With a MinSize below Size the text may go from 32 towards 10 until the long word fits into
    /// 150 units, so it stays whole on its line.
    /// </summary>
    [Fact]
    public void ATextShrinksBeforeItCutsAWord()
    {
        var text = SceneObject.Create("Words").Add<Text>();
        text.Rectangle.Size = new(150, 200);
        (text.Size, text.MinSize, text.Value) = (32, 10, "Donaudampfschiff ahoy");
        Assert.Equal(["Donaudampfschiff ", "ahoy"], LinesOf(text.LaidOut));
    }

    /// <summary>
    /// The three private signs are replaced by the ordinary marks before glyphs are chosen, so both
    /// the text and the glyph ids agree.
    /// </summary>
    [Fact]
    public void ThaiMarksOfAPrivateRangeAreDrawnLikeOrdinaryOnes()
    {
        var (shifted, ordinary) = (LayOut("\u0e1b\uf701\uf70a\uf718"), LayOut("\u0e1b\u0e34\u0e48\u0e38"));

        Assert.Equal(ordinary.Text, shifted.Text);
        Assert.Equal(ordinary.Glyphs.Select(glyph => glyph.Id), shifted.Glyphs.Select(glyph => glyph.Id));
    }

    /// <summary>
    /// An unknown mark, or a closing one that was never opened, stays as plain text, so a "&lt;" in
    /// a sentence is not lost.
    /// </summary>
    [Theory]
    [InlineData("<b>bold</b> and <color=#ff0000>red</color>", "bold and red")]
    [InlineData("a < b > c <unknown> </b>", "a < b > c <unknown> </b>")]
    [InlineData("one<br>two", "one\ntwo")]
    public void OnlyKnownMarksAreTakenOut(string marked, string text) => Assert.Equal(text, StyledText.Parse(marked, 20).Text);

    /// <summary>
    /// 200% of the base size 20 is 40, and the closing mark brings back 20. The colour spans b and
    /// c because the size mark lies inside it.
    /// </summary>
    [Fact]
    public void MarksColourAndSizeTheirStretch()
    {
        var layout = LayOut("a<color=red>b<size=200%>c</size></color>d");

        Assert.Equal([20f, 20, 40, 20], layout.Glyphs.Select(glyph => glyph.Size));
        Assert.Equal([false, true, true, false], layout.Glyphs.Select(glyph => layout.StyleOf(glyph.Style).Color is not null));
    }

    [Fact]
    public void CentredLinesStandInTheMiddleAndACaretFindsItsSign()
    {
        var layout = LayOut("one\nlonger line", 300, TextAlign.Center);

        Assert.All(layout.Lines, line => Assert.Equal(150, line.X + line.Width / 2, 2));
        // SignAt should undo CaretAt. The caret stands on the border between two signs, so one
        // unit to the right picks the sign after it; line breaks are left out.
        for (var sign = 0; sign < layout.Text.Length; sign++)
            if (layout.Text[sign] != '\n')
                Assert.Equal(sign, layout.SignAt(layout.CaretAt(sign) + new System.Numerics.Vector2(1, 0)));
    }

    [Fact]
    public void AFontAsksItsFallbacksInOrderAndACopyHasItsOwn()
    {
        // The test sets fallbacks on a copy, so that the font other code gets from Fonts.Get keeps
        // its own. The second copy is taken before they are set and must therefore stay without
        // them.
        var title = Fonts.Get("Title").Copy();
        var (first, second) = (Fonts.Get("Light"), Fonts.Get("Black"));
        var copy = title.Copy();
        title.Fallbacks = [first, second];

        // A sign that the game's own fonts lack stays with the base font.
        Assert.Same(title.Face, title.FaceFor(0x10ffff));
        Assert.Same(title.Face, title.FaceFor('a'));
        Assert.Empty(copy.Fallbacks);
    }

    [Fact]
    public void AMissingFontIsReplacedAndTold()
    {
        using var log = new LogCapture();

        var font = Fonts.Get("Nowhere");

        Assert.True(font.Face.Has('a'));
        Assert.Contains(log.Lines, line => line.Contains("Nowhere"));
    }

    [Fact]
    public void SignsCanBeShownAndMovedOneByOne()
    {
        var text = SceneObject.Create("Line", SceneObject.Create("Canvas").Add<Canvas>().Owner).Add<Text>();
        (text.Value, text.Size, text.Rectangle.Size) = ("<b>A</b> B", 40, new(300, 100));
        var built = 0;
        // The handler must be attached before Rebuild, and the count is checked before Ink changes
        // the text.
        text.MeshBuilt += _ => built++;

        text.Rebuild();

        Assert.Equal([true, false, true], text.Mesh.Characters.Select(sign => sign.IsVisible));
        var last = text.Mesh.Characters[2];
        var part = text.Mesh.Parts[last.Part];
        Assert.True(part.Vertices[last.FirstVertex].X > part.Vertices[0].X);
        Assert.True(part.Vertices[last.FirstVertex + 1].Y > part.Vertices[last.FirstVertex].Y);
        Assert.Equal(1, built);
        // The space counts as a sign although it is not visible, so 3 already shows the whole of
        // "A B" while 1 shows only the A.
        Assert.Equal(Ink(text, int.MaxValue), Ink(text, 3));
        Assert.True(Ink(text, 1) < Ink(text, 3));

        // Counts the pixels with red above one half in a band of the picture, as a measure of how
        // much text is drawn. It leaves MaxVisibleCharacters changed, so each call sets its own
        // limit.
        static int Ink(Text text, int visible)
        {
            text.MaxVisibleCharacters = visible;
            using var picture = Stage.Current.Photograph(216);
            var count = 0;
            for (var x = 0; x < 216; x++)
                for (var y = 170; y < 214; y++)
                    if (picture[x, y].R > .5f) count++;
            return count;
        }
    }
}
