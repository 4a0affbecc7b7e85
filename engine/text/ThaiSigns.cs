namespace Corvel.Engine;

/// <summary>
/// Some texts carry Thai marks already shifted, as signs of a private range that only certain fonts draw.
/// Shaping places marks by itself, so these become ordinary marks again.
/// </summary>
static class ThaiSigns
{
    const char First = '\uf700', Last = '\uf71a';

    /// <summary>The ordinary mark for each private sign from U+F700 on.</summary>
    const string Ordinary =
        "\u0e10\u0e34\u0e35\u0e36\u0e37\u0e48\u0e49\u0e4a\u0e4b\u0e4c\u0e48\u0e49\u0e4a\u0e4b\u0e4c\u0e0d\u0e31\u0e4d\u0e47\u0e48\u0e49\u0e4a\u0e4b\u0e4c\u0e38\u0e39\u0e3a";

    public static string Restore(string text)
    {
        if (text.AsSpan().IndexOfAnyInRange(First, Last) < 0) return text;
        return string.Create(text.Length, text, static (signs, source) =>
        {
            for (var i = 0; i < signs.Length; i++)
                signs[i] = source[i] is >= First and <= Last ? Ordinary[source[i] - First] : source[i];
        });
    }
}
