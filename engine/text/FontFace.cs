namespace Corvel.Engine;

using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

/// <summary>One font file: it knows its glyphs, its measures, and how its letters join. All numbers are parts of the font size.</summary>
public sealed class FontFace
{
    const int Unit = 4096;

    readonly Font shaper;
    readonly (ushort Id, float Advance) box;
    readonly ConcurrentDictionary<(float Size, bool Slanted), SKFont> sizes = [];

    public FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        using var stream = typeface.OpenStream(out var index);
        var bytes = new byte[stream.Length];
        stream.Read(bytes, bytes.Length);
        var pinned = GCHandle.Alloc(bytes, GCHandleType.Pinned);
        using var blob = new Blob(pinned.AddrOfPinnedObject(), bytes.Length, MemoryMode.ReadOnly, pinned.Free);
        using var face = new Face(blob, index) { UnitsPerEm = typeface.UnitsPerEm };
        shaper = new Font(face);
        shaper.SetScale(Unit, Unit);
        shaper.SetFunctionsOpenType();
        using var font = new SKFont(typeface, Unit);
        font.GetFontMetrics(out var metrics);
        box = FindBox(font);
        (Ascent, Descent) = (-metrics.Ascent / Unit, metrics.Descent / Unit);
        Name = $"{typeface.FamilyName} {typeface.FontWeight}";
    }

    public string Name { get; }

    public SKTypeface Typeface { get; }

    public float Ascent { get; }

    public float Descent { get; }

    public static FontFace FromFile(string path) =>
        new(SKTypeface.FromFile(path, 0) ?? throw new InvalidDataException($"{path} is missing or holds no font."));

    public bool Has(int sign) => At(16).ContainsGlyph(sign);

    /// <summary>The font at one size; shared, never to be disposed.</summary>
    public SKFont At(float size, bool slanted = false)
    {
        if (sizes.TryGetValue((size, slanted), out var font)) return font;
        font = new SKFont(Typeface, size) { Edging = SKFontEdging.Antialias, Subpixel = true, Hinting = SKFontHinting.None, LinearMetrics = true };
        if (slanted) font.SkewX = -.22f;
        return sizes[(size, slanted)] = font;
    }

    /// <summary>Turns a stretch of text into glyphs, as the script asks for, and appends them.</summary>
    internal void Shape(string text, int start, int length, List<ShapedGlyph> glyphs)
    {
        using var buffer = new HarfBuzzSharp.Buffer { ClusterLevel = ClusterLevel.MonotoneCharacters };
        buffer.AddUtf16(text.AsSpan(), start, length);
        buffer.GuessSegmentProperties();
        shaper.Shape(buffer);
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
        {
            var glyph = (ushort)infos[i].Codepoint;
            var missing = glyph == 0 && !char.IsControl(text[(int)infos[i].Cluster]);
            glyphs.Add(new(missing ? box.Id : glyph, (int)infos[i].Cluster, missing ? box.Advance : places[i].XAdvance / (float)Unit,
                places[i].XOffset / (float)Unit, -places[i].YOffset / (float)Unit));
        }
    }

    /// <summary>What stands for a sign that no font has. Some fonts would leave a hole there.</summary>
    static (ushort Id, float Advance) FindBox(SKFont font)
    {
        foreach (var sign in (int[])[0x25a1, 0x25af, '?'])
            if (font.GetGlyph(sign) is > 0 and var glyph) return (glyph, font.GetGlyphWidths([glyph])[0] / Unit);
        return (0, .6f);
    }
}

/// <summary>A glyph and the sign of the text that it began with.</summary>
readonly record struct ShapedGlyph(ushort Id, int Sign, float Advance, float X, float Y);
