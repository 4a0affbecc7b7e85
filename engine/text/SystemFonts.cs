/*
 * Find asks the faces it has already handed out, then the signs known to be missing, and only then
 * searches the installed families. A hit becomes a FontFace that is kept and shared; a miss is
 * remembered and logged once for each script. Gate guards all the lists, so Search must run inside
 * it.
 */
namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Finds signs in the fonts that this machine has. Skia's own search finds nothing here, so the families are asked one by one.</summary>
static class SystemFonts
{
    static readonly Lock Gate = new();
    static readonly Dictionary<bool, List<SKFont>> Families = [];
    static readonly List<FontFace> Used = [];
    static readonly HashSet<int> MissingSigns = [];
    static readonly HashSet<string> MissingScripts = [];

    public static FontFace? Find(int sign, int weight)
    {
        var bold = weight >= 600;
        lock (Gate)
        {
            foreach (var face in Used)
                if (face.Has(sign) && face.Typeface.FontWeight >= 600 == bold) return face;
            if (MissingSigns.Contains(sign)) return null;
            if (Search(sign, bold) is { } font)
            {
                // Matching a family may yield a face of another weight, which the loop above
                // passes over; looking it up by typeface avoids a second FontFace for it.
                var face = Used.Find(used => used.Typeface == font.Typeface);
                if (face is null) Used.Add(face = new(font.Typeface));
                return face;
            }
            MissingSigns.Add(sign);
            // Signs are remembered singly but warned of by script, so a text full of them writes
            // one line.
            var script = Scripts.NameOf(sign);
            if (MissingScripts.Add(script))
                Log.Warning($"No font on this machine has {script}, such as U+{sign:X4}: such texts cannot be read here. Install fonts-noto-core or fonts-droid-fallback.");
            return null;
        }
    }

    static SKFont? Search(int sign, bool bold)
    {
        // The list is filled on first need, so each of the two weights opens its families once.
        if (!Families.TryGetValue(bold, out var families)) Families[bold] = families = [.. Open(bold)];
        foreach (var font in families)
            if (font.ContainsGlyph(sign)) return font;
        return null;
    }

    /// <summary>All families, those first that sit best beside our letters: without serifs, loops or fixed widths.</summary>
    static IEnumerable<SKFont> Open(bool bold)
    {
        var style = new SKFontStyle(bold ? SKFontStyleWeight.Bold : SKFontStyleWeight.Normal, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        return SKFontManager.Default.FontFamilies
            .OrderBy(family => family.Contains("Sans") && !family.Contains("Looped") && !family.Contains("Mono") ? 0 : 1).ThenBy(family => family, StringComparer.Ordinal)
            .Select(family => SKFontManager.Default.MatchFamily(family, style))
            .Where(typeface => typeface is not null)
            .Select(typeface => new SKFont(typeface));
    }
}
