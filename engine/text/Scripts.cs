namespace Corvel.Engine;

/// <summary>The scripts that players may read, and the fonts of the program that have what its own letters lack.</summary>
static class Scripts
{
    readonly record struct Script(int First, int Last, string Name, params string[] Fonts);

    const string Japanese = "NotoSansJP-Bold", Korean = "NotoSansKR-Bold", Simplified = "NotoSansSC-Bold", Traditional = "NotoSansTC-Bold", Thai = "NotoSansThai-Bold";

    /// <summary>The first that fits holds. Fonts are asked in order, where the language of a text does not name its own before.</summary>
    static readonly Script[] Known =
    [
        new(0x0000, 0x024f, "Latin letters"), new(0x0370, 0x03ff, "Greek letters"), new(0x0400, 0x052f, "Cyrillic letters"), new(0x0590, 0x05ff, "Hebrew letters"),
        new(0x0600, 0x077f, "Arabic letters"), new(0x0900, 0x097f, "Devanagari"), new(0x0e00, 0x0e7f, "Thai", Thai), new(0x1100, 0x11ff, "Korean", Korean),
        new(0x2010, 0x2bff, "signs amid text", Japanese, Korean, Simplified, Traditional), new(0x3000, 0x303f, "Chinese and Japanese signs", Japanese, Korean, Simplified, Traditional),
        new(0x3040, 0x30ff, "Japanese", Japanese), new(0x3130, 0x318f, "Korean", Korean), new(0xac00, 0xd7af, "Korean", Korean),
        new(0x2e80, 0x9fff, "Chinese and Japanese signs", Simplified, Traditional, Japanese),
        new(0xff00, 0xffef, "wide letters", Japanese, Korean, Simplified, Traditional), new(0x1f000, 0x1faff, "pictures amid text"),
    ];

    static readonly HashSet<string> FontsOfScripts = [.. Known.SelectMany(script => script.Fonts)];

    public static string NameOf(int sign) => Find(sign)?.Name ?? $"the signs U+{sign >> 8:X2}00 to U+{sign >> 8:X2}FF";

    /// <summary>The fonts of the program to ask for a sign, by name.</summary>
    public static IReadOnlyList<string> FontsOf(int sign) => Find(sign)?.Fonts ?? [];

    /// <summary>False for a sign of a script that this font was not cut for: its file need not be read to know.</summary>
    public static bool MayHave(string font, int sign) => !FontsOfScripts.Contains(font) || FontsOf(sign).Contains(font);

    static Script? Find(int sign)
    {
        foreach (var script in Known)
            if (sign >= script.First && sign <= script.Last) return script;
        return null;
    }
}
