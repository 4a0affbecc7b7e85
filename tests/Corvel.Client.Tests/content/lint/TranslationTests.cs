namespace Corvel.Client.Tests.Content;

using System.Text.RegularExpressions;
using Newtonsoft.Json;

/// <summary>Does every other language say what English says, with the same places to fill and the same markup?</summary>
public sealed partial class TranslationTests
{
    const string English = "en-US";

    static readonly string Texts = Path.Combine(ShippedContent.Folder, "JsonLocalizationData");

    [Fact]
    public void EveryLanguageFollowsEnglish()
    {
        var english = (Early: ReadEarly(English), Later: ReadLater(English));
        var mistakes =
            from folder in Directory.EnumerateDirectories(Texts)
            let language = Path.GetFileName(folder)
            where language != English
            from mistake in FindMistakes(english.Early, ReadEarly(language)).Concat(FindMistakes(english.Later, ReadLater(language)))
            select $"{language}: {mistake}";
        Assert.True(!mistakes.Any(), string.Join('\n', mistakes));
    }

    [Theory]
    [InlineData("{0} Lampen<br>an", null)]
    [InlineData("<br>{0}", null)]
    [InlineData("Lampen<br>an", "its places are none and not {0}")]
    [InlineData("{0} von {1}<br>", "its places are {0} {1} and not {0}")]
    [InlineData("{0} Lampen an", "its markup is none and not <br>")]
    [InlineData("", "it is empty")]
    public void AnAuthorIsToldWhatATranslationLost(string translation, string? expected) =>
        Assert.Equal(expected is null ? [] : [$"Lamps: {expected}"], FindMistakes(new() { ["Lamps"] = "{0} lamps<br>on" }, new() { ["Lamps"] = translation }));

    [Fact]
    public void KeysAreHeldAgainstEachOther() => Assert.Equal(
        ["Lamps: it is not translated", "Lambs: English has no such text"], FindMistakes(new() { ["Lamps"] = "lamps" }, new() { ["Lambs"] = "Lampen" }));

    static IEnumerable<string> FindMistakes(Dictionary<string, string> english, Dictionary<string, string> translated) =>
    [
        .. from text in english
           let fault = translated.TryGetValue(text.Key, out var translation) ? FindFault(text.Value, translation) : "it is not translated"
           where fault is not null
           select $"{text.Key}: {fault}",
        .. translated.Keys.Except(english.Keys).Select(key => $"{key}: English has no such text"),
    ];

    static string? FindFault(string english, string translation) => translation.Length == 0 && english.Length > 0 ? "it is empty"
        : Compare(english, translation, Place()) is { } places ? $"its places are {places}"
        : Compare(english, translation, Markup()) is { } markup ? $"its markup is {markup}"
        : null;

    /// <summary>Another order is no fault: languages build their sentences differently.</summary>
    static string? Compare(string english, string translation, Regex part)
    {
        var (expected, found) = (Find(english), Find(translation));
        return found == expected ? null : $"{found} and not {expected}";

        string Find(string text) => part.Matches(text) is { Count: > 0 } parts ? string.Join(' ', parts.Select(match => match.Value).Distinct().Order(StringComparer.Ordinal)) : "none";
    }

    static Dictionary<string, string> ReadEarly(string language) => JsonConvert.DeserializeObject<Dictionary<string, string>>(
        File.ReadAllText(Path.Combine(AppContext.BaseDirectory, $"assets/EmbeddedLocalization/embedded-{language}.json")))!;

    static Dictionary<string, string> ReadLater(string language) => DocumentFolder.Files(Path.Combine(Texts, language))
        .SelectMany(file => DocumentFolder.ReadFile(file)["LocalizationItem"]!)
        .ToDictionary(text => (string)text["Id"]!, text => (string)text["Text"]!);

    [GeneratedRegex(@"\{\d[^}]*\}")]
    private static partial Regex Place();

    [GeneratedRegex("<[^>]+>")]
    private static partial Regex Markup();
}
