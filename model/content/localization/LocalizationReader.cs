namespace Orlend.Sdk.Localization;

/// <summary>Reads the texts of a gettext PO file.</summary>
public static class LocalizationReader
{
    const string KeyStart = "msgid \"";
    const string TextStart = "msgstr \"";

    /// <summary>Maps keys to texts. The first text of a key counts; keys without a text map to the empty one.</summary>
    public static Dictionary<string, string> Read(string poFileContent, List<string>? outWarnings = null)
    {
        var texts = new Dictionary<string, string>();
        using var lines = new StringReader(poFileContent);
        while (TryFindLine(lines, KeyStart, out var key))
        {
            if (!TryFindLine(lines, TextStart, out var text)) text = "";
            while (lines.ReadLine() is { Length: > 0 } line)
                text += WithoutQuotes(line);
            if (key.Length == 0)
                continue; // the head of the file
            if (text.Length == 0) outWarnings?.Add($"Localization key {key} is missing localization text");
            if (!texts.TryAdd(key, Unescape(text))) outWarnings?.Add($"Localization key {key} already exists");
        }
        return texts;
    }

    /// <summary>Passes over lines until one starts as given, and takes what its quotes hold.</summary>
    static bool TryFindLine(StringReader lines, string start, out string quoted)
    {
        while (lines.ReadLine()?.Trim() is { } line)
        {
            if (!line.StartsWith(start, StringComparison.Ordinal)) continue;
            quoted = WithoutQuotes(line[(start.Length - 1)..]);
            return true;
        }
        quoted = "";
        return false;
    }

    /// <summary>Takes one quote from either end: the text may end in a quote of its own.</summary>
    static string WithoutQuotes(string line)
    {
        var text = line.StartsWith('"') ? line[1..] : line;
        return text.EndsWith('"') ? text[..^1] : text;
    }

    static string Unescape(string text) => text.Replace("\\n", "\n").Replace("\\\"", "\"");
}
