namespace Corvel.Engine;

using System.Numerics;

/// <summary>A glyph in its place. y grows downwards from the top of the text; (X, Y) is where it stands on its line.</summary>
public readonly record struct PlacedGlyph(FontFace Face, ushort Id, float X, float Y, float Size, float Advance, int Sign, int Style);

/// <summary>A line of a laid-out text, from its first sign to the one before <paramref name="End"/>.</summary>
public readonly record struct TextLine(int Start, int End, float X, float Baseline, float Width);

/// <summary>A picture amid the text; (X, Y) is its upper left corner.</summary>
public readonly record struct InlinePicture(string Sprite, float X, float Y, float Size, int Sign);

/// <summary>
/// A text cut into lines, with every glyph in its place. The shaping is done once: another width or size only moves glyphs.
/// </summary>
public sealed class TextLayout
{
    /// <summary>As a part of the width, for the sake of a better end.</summary>
    const float ShortestLine = .5f;

    readonly StyledText source;
    readonly FontAsset font;
    readonly bool breaksFreely, marksWords;
    readonly List<Shaped> shaped = [];
    readonly List<PlacedGlyph> glyphs = [];
    readonly List<TextLine> lines = [];
    readonly List<InlinePicture> pictures = [];
    TextFormat format;

    readonly record struct Shaped(FontFace Face, ShapedGlyph Glyph, int Style);

    public TextLayout(StyledText source, TextFormat format)
    {
        this.source = source;
        font = format.Font;
        (breaksFreely, marksWords) = (LineBreaks.HasFreeScript(Text), LineBreaks.MarksWords(Text));
        Shape();
        Arrange(format);
    }

    public string Text => source.Text;

    public IReadOnlyList<PlacedGlyph> Glyphs => glyphs;

    public IReadOnlyList<TextLine> Lines => lines;

    public IReadOnlyList<InlinePicture> Pictures => pictures;

    public TextFormat Format => format;

    /// <summary>The room that the text takes, from the top of the first line to the foot of the last.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>A line ends amid a word that no line has room for.</summary>
    public bool CutsWords { get; private set; }

    public TextStyle StyleOf(int style) => source.Styles[style].Style;

    /// <summary>The sign at a place, counted from the upper left corner; the end of the line when the place lies behind it.</summary>
    public int SignAt(Vector2 place)
    {
        var line = lines[0];
        foreach (var candidate in lines)
            if (place.Y >= candidate.Baseline - font.Face.Ascent * format.Size) line = candidate;
        var best = line.End;
        for (var i = glyphs.Count - 1; i >= 0; i--)
            if (glyphs[i].Sign >= line.Start && glyphs[i].Sign < line.End && place.X < glyphs[i].X + glyphs[i].Advance / 2)
                best = glyphs[i].Sign;
        return best;
    }

    /// <summary>Where a caret before this sign stands: x, and the line's baseline.</summary>
    public Vector2 CaretAt(int sign)
    {
        var line = lines[^1];
        for (var i = lines.Count - 1; i >= 0; i--)
            if (sign < lines[i].End || i == 0 || sign >= lines[i].Start)
            {
                line = lines[i];
                if (sign >= line.Start) break;
            }
        var x = line.X;
        foreach (var glyph in glyphs)
            if (glyph.Sign >= line.Start && glyph.Sign < sign && glyph.Sign < line.End)
                x = Math.Max(x, glyph.X + glyph.Advance);
        return new(x, line.Baseline);
    }

    /// <summary>The link under a place, if there is one.</summary>
    public string? LinkAt(Vector2 place)
    {
        foreach (var glyph in glyphs)
            if (place.X >= glyph.X && place.X < glyph.X + glyph.Advance && place.Y <= glyph.Y + glyph.Size * .3f && place.Y >= glyph.Y - glyph.Size)
                return StyleOf(glyph.Style).Link;
        return null;
    }

    void Shape()
    {
        var run = new List<ShapedGlyph>();
        for (var style = 0; style < source.Styles.Count; style++)
        {
            var start = source.Styles[style].Start;
            var end = style + 1 < source.Styles.Count ? source.Styles[style + 1].Start : Text.Length;
            while (start < end)
            {
                var (face, stop) = RunOfOneFace(start, end);
                run.Clear();
                face.Shape(Text, start, stop - start, run);
                foreach (var glyph in run) shaped.Add(new(face, glyph, style));
                start = stop;
            }
        }
    }

    /// <summary>Marks and blanks stay with the letters before them, whatever other fonts have them.</summary>
    (FontFace Face, int End) RunOfOneFace(int start, int end)
    {
        FontFace? face = null;
        var i = start;
        while (i < end)
        {
            var sign = char.IsSurrogatePair(Text, i) ? char.ConvertToUtf32(Text, i) : Text[i];
            if (!IsNeutral(sign))
            {
                var next = font.FaceFor(sign);
                if (face is not null && next != face) break;
                face = next;
            }
            i += sign > 0xffff ? 2 : 1;
        }
        return (face ?? font.Face, i);
    }

    static bool IsNeutral(int sign) =>
        sign is ' ' or '\n' or '\t' or '\u200b' or '\u200d' or '\ufe0f' or StyledText.Picture
        || sign < 0x10000 && char.GetUnicodeCategory((char)sign) is System.Globalization.UnicodeCategory.NonSpacingMark;

    /// <summary>Cuts the lines anew for another size or width.</summary>
    public void Arrange(TextFormat next)
    {
        (format, CutsWords) = (next, false);
        glyphs.Clear();
        lines.Clear();
        pictures.Clear();
        var baseline = font.Face.Ascent * format.Size;
        var (first, betweenPhrases) = (0, false);
        do
        {
            if (first == 0 || EndsParagraph(first))
                betweenPhrases = breaksFreely && CountLines(first, true) <= CountLines(first, false);
            var end = EndOfLine(first, betweenPhrases, out var width, out var tallest);
            if (lines.Count > 0) baseline += format.LineHeight * format.Size * tallest;
            else baseline *= tallest;
            Place(first, end, width, baseline);
            first = end;
        }
        while (first < shaped.Count);
        if (Text.EndsWith('\n'))
            lines.Add(new(Text.Length, Text.Length, Indent(0), baseline += format.LineHeight * format.Size, 0));
        var widest = 0f;
        foreach (var line in lines) widest = Math.Max(widest, line.Width);
        Size = new(widest, baseline + font.Face.Descent * format.Size);
    }

    bool EndsParagraph(int next) => next == shaped.Count || Text[shaped[next - 1].Glyph.Sign] == '\n';

    int CountLines(int first, bool betweenPhrases)
    {
        var count = 0;
        do (first, count) = (EndOfLine(first, betweenPhrases, out _, out _), count + 1);
        while (!EndsParagraph(first));
        return count;
    }

    float Advance(int index)
    {
        var glyph = shaped[index];
        var sign = Text[glyph.Glyph.Sign];
        if (sign is '\n' or '\u200b') return 0;
        var style = source.Styles[glyph.Style].Style;
        var advance = sign == StyledText.Picture ? 1.15f : glyph.Glyph.Advance;
        // The contours of two words grow into the blank between them.
        if (sign == ' ') advance += font.Outline * .7f;
        return (advance + format.Spacing) * format.Size * style.Scale;
    }

    /// <summary>The first glyph of the next line. A word that is too long for any line is cut where it must.</summary>
    /// <param name="betweenPhrases">Then a line may stay a little shorter.</param>
    int EndOfLine(int first, bool betweenPhrases, out float width, out float tallest)
    {
        float x = 0, ink = 0, inkAtBreak = 0, inkAtPhrase = 0;
        int lastBreak = -1, lastPhrase = -1;
        tallest = 0;
        for (var i = first; i < shaped.Count; i++)
        {
            var sign = shaped[i].Glyph.Sign;
            if (i > first && shaped[i - 1].Glyph.Sign != sign && LineBreaks.Allowed(Text, sign, marksWords) && (lastBreak < 0 || !LineBreaks.ReadsBadly(Text, sign)))
            {
                (lastBreak, inkAtBreak) = (i, ink);
                if (betweenPhrases && ink >= format.Width * ShortestLine && LineBreaks.EndsPhrase(Text, sign))
                    (lastPhrase, inkAtPhrase) = (i, ink);
            }
            var blank = Text[sign] is ' ' or '\n' or '\u3000';
            x += Advance(i);
            if (!blank && !format.Unbroken && x > format.Width + .01f && i > first)
            {
                if (lastPhrase > first) (lastBreak, inkAtBreak) = (lastPhrase, inkAtPhrase);
                if (lastBreak > first)
                {
                    width = inkAtBreak;
                    return lastBreak;
                }
                if (shaped[i - 1].Glyph.Sign != sign && shaped[i].Glyph.Advance > 0)
                {
                    (width, CutsWords) = (ink, true);
                    return i;
                }
            }
            tallest = Math.Max(tallest, source.Styles[shaped[i].Style].Style.Scale);
            if (!blank) ink = x;
            if (Text[sign] != '\n') continue;
            width = ink;
            return i + 1;
        }
        if (tallest == 0) tallest = 1;
        width = ink;
        return shaped.Count;
    }

    float Indent(float width) => format.Align switch
    {
        TextAlign.Center => ((format.Width ?? 0) - width) / 2,
        TextAlign.Right => (format.Width ?? 0) - width,
        _ => 0,
    };

    void Place(int first, int end, float width, float baseline)
    {
        var x = Indent(width);
        var start = first < shaped.Count ? shaped[first].Glyph.Sign : Text.Length;
        lines.Add(new(start, end < shaped.Count ? shaped[end].Glyph.Sign : Text.Length, x, baseline, width));
        for (var i = first; i < end; i++)
        {
            var (face, glyph, styleIndex) = shaped[i];
            var style = source.Styles[styleIndex].Style;
            var size = format.Size * style.Scale;
            var advance = Advance(i);
            if (Text[glyph.Sign] == StyledText.Picture && style.Sprite is { } sprite) pictures.Add(new(sprite, x, baseline - size * .92f, size * 1.15f, glyph.Sign));
            else if (Text[glyph.Sign] is not ('\n' or '\u200b')) glyphs.Add(new(face, glyph.Id, x + glyph.X * size, baseline + glyph.Y * size, size, advance, glyph.Sign, styleIndex));
            x += advance;
        }
    }
}
