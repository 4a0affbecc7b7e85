namespace Corvel.Tests;

using System.Text;
using System.Text.RegularExpressions;

/// <summary>What the game could not use in a translation, however well it is written.</summary>
public static partial class TranslationFault
{
    const string Months = "Generic.Months";

    /// <returns>None for a text that is right, or missing.</returns>
    public static string? Find(string key, string english, string translation) => translation.Length == 0 ? null
        : Compare(english, translation, Place(), "{$1}") is { } places ? $"its places are {places}"
        : Compare(english, translation, Markup(), "$&") is { } markup ? $"its markup is {markup}"
        : Place().IsMatch(english) && !IsPattern(translation) ? "one of its braces has no partner"
        : key == Months && (translation.Split(' ').Length != 12 || translation.Split(' ').Contains("")) ? "it is not twelve months with a blank between them"
        : null;

    /// <summary>Thai has no blanks between words: could the game take a vowel that is written first for the beginning of one?</summary>
    public static bool HidesWords(string translation) => !translation.Contains('\u200b') && ThaiVowelWithin().IsMatch(translation);

    /// <summary>Another order is no fault: languages build their sentences differently.</summary>
    static string? Compare(string english, string translation, Regex part, string name)
    {
        var (expected, found) = (Find(english), Find(translation));
        return found == expected ? null : $"{found} and not {expected}";

        string Find(string text) => part.Matches(text) is { Count: > 0 } parts ? string.Join(' ', parts.Select(match => match.Result(name)).Distinct().Order(StringComparer.Ordinal)) : "none";
    }

    static bool IsPattern(string text)
    {
        try
        {
            CompositeFormat.Parse(text);
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    /// <summary>How a number is written, after the colon, is up to the language.</summary>
    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Place();

    [GeneratedRegex("[\u0e01-\u0e3a\u0e45-\u0e5b][\u0e40-\u0e44]")]
    private static partial Regex ThaiVowelWithin();

    [GeneratedRegex("<[^>]+>")]
    private static partial Regex Markup();
}
