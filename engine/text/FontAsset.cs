namespace Corvel.Engine;

using System.Collections.Concurrent;

/// <summary>A font as texts name it: one face, and others in order for the signs that it lacks.</summary>
public sealed class FontAsset : IAsset
{
    readonly ConcurrentDictionary<int, FontFace> found = [];
    readonly Lazy<FontFace> face;

    public FontAsset(string name, Func<FontFace> read) : this(name, new Lazy<FontFace>(read))
    {
    }

    FontAsset(string name, Lazy<FontFace> face) => (Name, this.face) = (name, face);

    public string Name { get; }

    /// <summary>Its file is read when the first text asks for it: fonts for other scripts are large, and most players never see one.</summary>
    public FontFace Face => face.Value;

    /// <summary>The contour that texts in this font have unless they say otherwise, as a part of their size.</summary>
    public float Outline { get; init; }

    /// <summary>Asked in order before the other fonts of the program and those of the system. Replace the list or call <see cref="ResetGlyphs"/> after a change.</summary>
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
    public FontAsset Copy() => new(Name, face) { Outline = Outline, Fallbacks = [.. Fallbacks] };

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
        return found[sign] = Among(Fallbacks, sign) ?? Among(Scripts.FontsOf(sign).Select(Fonts.Get), sign) ?? SystemFonts.Find(sign, Face.Typeface.FontWeight) ?? Face;
    }

    static FontFace? Among(IEnumerable<FontAsset> fonts, int sign)
    {
        foreach (var font in fonts)
            if (Scripts.MayHave(font.Name, sign) && font.Face.Has(sign)) return font.Face;
        return null;
    }
}
