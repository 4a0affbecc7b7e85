namespace Corvel.Engine;

using System.Collections.Concurrent;

/// <summary>A font as texts name it: one face, and others in order for the signs that it lacks.</summary>
public sealed class FontAsset : IAsset
{
    readonly ConcurrentDictionary<int, FontFace> found = [];

    public FontAsset(string name, FontFace face)
    {
        Name = name;
        Face = face;
    }

    public string Name { get; }

    public FontFace Face { get; }

    /// <summary>The contour that texts in this font have unless they say otherwise, as a part of their size.</summary>
    public float Outline { get; init; }

    /// <summary>Asked in order before the fonts of the system. Replace the list or call <see cref="ResetGlyphs"/> after a change.</summary>
    public List<FontAsset> Fallbacks
    {
        get;
        set
        {
            field = value;
            ResetGlyphs();
        }
    } = [];

    /// <summary>Counts the changes of what this font draws; texts lay themselves out anew when it differs.</summary>
    public int Version { get; private set; }

    /// <summary>A font with the same face whose fallbacks can change on their own.</summary>
    public FontAsset Copy() => new(Name, Face) { Outline = Outline, Fallbacks = [.. Fallbacks] };

    /// <summary>Forgets which font had which sign.</summary>
    public void ResetGlyphs()
    {
        found.Clear();
        Version++;
    }

    /// <summary>The face that draws a sign. A sign that no font has is drawn by this one, as its empty box.</summary>
    public FontFace FaceFor(int sign)
    {
        if (Face.Has(sign)) return Face;
        if (found.TryGetValue(sign, out var face)) return face;
        return found[sign] = AmongFallbacks(sign) ?? SystemFonts.Find(sign, Face.Typeface.FontWeight) ?? Face;
    }

    FontFace? AmongFallbacks(int sign)
    {
        foreach (var fallback in Fallbacks)
            if (fallback.Face.Has(sign))
                return fallback.Face;
        return null;
    }
}
