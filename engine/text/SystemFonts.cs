namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Finds signs in the fonts that this machine has. Skia's own search finds nothing here, so the families are asked one by one.</summary>
static class SystemFonts
{
    static readonly Lock Gate = new();
    static readonly List<FontFace> Used = [];
    static readonly HashSet<int> MissingBlocks = [];

    public static FontFace? Find(int sign, int weight)
    {
        lock (Gate)
        {
            foreach (var face in Used)
                if (face.Has(sign) && Near(face.Typeface.FontWeight, weight))
                    return face;
            if (MissingBlocks.Contains(sign >> 7)) return null;
            if (Search(sign, weight) is { } typeface)
            {
                var face = new FontFace(typeface);
                Used.Add(face);
                return face;
            }
            MissingBlocks.Add(sign >> 7);
            Log.Warning($"No font on this machine has the sign U+{sign:X4}; texts in its script show boxes. Install fonts-noto-core or fonts-droid-fallback.");
            return null;
        }
    }

    static bool Near(int weight, int wanted) => weight >= 600 == wanted >= 600 || weight == 400;

    static SKTypeface? Search(int sign, int weight)
    {
        var style = new SKFontStyle(weight >= 600 ? SKFontStyleWeight.Bold : SKFontStyleWeight.Normal, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        SKTypeface? best = null;
        foreach (var family in SKFontManager.Default.FontFamilies)
        {
            if (SKFontManager.Default.MatchFamily(family, style) is not { } typeface) continue;
            if (!Has(typeface, sign) || best is not null && !Plainer(family, best.FamilyName)) typeface.Dispose();
            else (typeface, best) = (best!, typeface);
        }
        return best;
    }

    static bool Has(SKTypeface typeface, int sign)
    {
        using var font = new SKFont(typeface);
        return font.ContainsGlyph(sign);
    }

    /// <summary>Letters without serifs sit best beside ours.</summary>
    static bool Plainer(string family, string other) => Plain(family) && !Plain(other);

    static bool Plain(string family) => family.Contains("Sans") && !family.Contains("Looped") && !family.Contains("Mono");
}
