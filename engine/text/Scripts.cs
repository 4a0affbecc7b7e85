namespace Corvel.Engine;

/// <summary>Names the scripts that players may read, for messages about their fonts.</summary>
static class Scripts
{
    static readonly (int First, int Last, string Name)[] Known =
    [
        (0x0000, 0x024f, "Latin letters"), (0x0370, 0x03ff, "Greek letters"), (0x0400, 0x052f, "Cyrillic letters"), (0x0590, 0x05ff, "Hebrew letters"),
        (0x0600, 0x077f, "Arabic letters"), (0x0900, 0x097f, "Devanagari"), (0x0e00, 0x0e7f, "Thai"), (0x1100, 0x11ff, "Korean"), (0x3040, 0x30ff, "Japanese"),
        (0x3130, 0x318f, "Korean"), (0xac00, 0xd7af, "Korean"), (0x2e80, 0x9fff, "Chinese and Japanese signs"), (0x1f000, 0x1faff, "pictures amid text"),
    ];

    public static string NameOf(int sign)
    {
        foreach (var (first, last, name) in Known)
            if (sign >= first && sign <= last)
                return name;
        return $"the signs U+{sign >> 8:X2}00 to U+{sign >> 8:X2}FF";
    }
}
