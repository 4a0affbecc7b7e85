/*
 * Swaps a known colour word for its hex string and leaves the parsing to Color.
 */
namespace Corvel.Engine;

/// <summary>The colours that markup may call by name.</summary>
static class NamedColors
{
    static readonly Dictionary<string, string> Known = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = "#000000", ["white"] = "#ffffff", ["red"] = "#e03a4a", ["green"] = "#2fae6a", ["blue"] = "#1f95f2",
        ["yellow"] = "#ffcf5a", ["orange"] = "#ff9d5c", ["purple"] = "#9148ea", ["grey"] = "#a9ccd2", ["gray"] = "#a9ccd2",
    };

    /// <summary>
    /// Other text goes on unchanged, so hex values pass here too.
    /// </summary>
    public static bool TryParse(string text, out Color color) => Color.TryParse(Known.GetValueOrDefault(text, text), out color);
}
