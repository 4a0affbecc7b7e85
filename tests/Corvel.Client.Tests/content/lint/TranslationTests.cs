namespace Corvel.Client.Tests.Content;

/// <summary>Does every other language say what English says, with the same places to fill and the same markup?</summary>
public sealed class TranslationTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(content, recursive: true);

    /// <summary>A new English text lands with its translations, or a page speaks two languages. One that somebody has just begun may be half done.</summary>
    [Fact]
    public void EveryLanguageFollowsEnglish() => Findings.AssertNone(
        Translation.Languages.SelectMany(language => new Translation(language).FindMistakes()).Concat(Translation.Whole.SelectMany(language => new Translation(language).FindWork())),
        "Run this, then write what is empty or marked as OLD (content/JsonLocalizationData/README.md): dotnet run --project tests/gallery -- translate");

    [Theory]
    [InlineData("{0} Lampen<br>an", null)]
    [InlineData("<br>{0:0.0}", null)]
    [InlineData("", null)]
    [InlineData("Lampen<br>an", "its places are none and not {0}")]
    [InlineData("{0} von {1}<br>", "its places are {0} {1} and not {0}")]
    [InlineData("{0} Lampen an", "its markup is none and not <br>")]
    [InlineData("{0} {Lampen<br>", "one of its braces has no partner")]
    public void ATranslatorIsToldWhatATextLost(string translation, string? expected) => Assert.Equal(expected, TranslationFault.Find("Lamps", "{0} lamps<br>on", translation));

    [Theory]
    [InlineData("I II III IV V VI VII VIII IX X XI XII", true)]
    [InlineData("I II III IV V VI VII VIII IX X XI", false)]
    [InlineData("I  II III IV V VI VII VIII IX X XI", false)]
    public void AYearHasTwelveMonths(string months, bool isRight) => Assert.Equal(isRight, TranslationFault.Find("Generic.Months", "1 2 3 4 5 6 7 8 9 10 11 12", months) is null);

    [Fact]
    public void KeysThatEnglishLacksAreMistakes()
    {
        Write("en-US", """{"Id": "Lamps", "Text": "lamps"}""");
        Write("de-DE", """{"Id": "Lambs", "Text": "Lämmer"}""");
        Assert.Equal(["de-DE: Lambs: English has no such text"], new Translation("de-DE", content).FindMistakes());
    }

    /// <summary>A folder begins empty, with the English text above each place; later it keeps what still holds and marks what does not.</summary>
    [Fact]
    public void ATranslationKeepsUpWithEnglish()
    {
        Write("en-US", """{"Id": "Lamp", "Text": "A \"lamp\""}, {"Id": "Lamps", "Text": "{0} lamps"}, {"Id": "Bread", "Text": "Bread"}, {"Id": "Left", "Text": "Left"}""");
        new Translation("de-DE", content).Update();
        Assert.Equal("""
            {
              "LocalizationItem": [
                // A \"lamp\"
                {"Id": "Lamp", "Text": ""},
                // {0} lamps
                {"Id": "Lamps", "Text": ""},
                // Bread
                {"Id": "Bread", "Text": ""},
                // Left
                {"Id": "Left", "Text": ""}
              ]
            }

            """, Read());
        Assert.Equal(["de-DE/texts.json: missing: Lamp, Lamps, Bread, Left"], new Translation("de-DE", content).FindWork());

        File.WriteAllText(FileOf("de-DE"), Read().Replace("\"Lamp\", \"Text\": \"\"", "\"Lamp\", \"Text\": \"Eine Lampe\"").Replace("\"Lamps\", \"Text\": \"\"", "\"Lamps\", \"Text\": \"{0} Lampen\"")
            .Replace("\"Bread\", \"Text\": \"\"", "\"Bread\", \"Text\": \"Brot\"").Replace("\"Left\", \"Text\": \"\"", "\"Left\", \"Text\": \"Links\""));
        Write("en-US", """{"Id": "Bread", "Text": "Bread"}, {"Id": "Lamp", "Text": "One lamp"}, {"Id": "Lamps", "Text": "{0} of {1} lamps"}""");
        Assert.Equal(["de-DE/texts.json: older than the English text: Lamp, Lamps"], new Translation("de-DE", content).FindWork());
        Assert.Equal(["Left"], new Translation("de-DE", content).Update().Select(text => text.Key));
        Assert.Equal("""
            {
              "LocalizationItem": [
                // Bread
                {"Id": "Bread", "Text": "Brot"},
                // OLD: A \"lamp\"
                // One lamp
                {"Id": "Lamp", "Text": "Eine Lampe"},
                // OLD: {0} lamps
                // OLD: {0} Lampen
                // {0} of {1} lamps
                {"Id": "Lamps", "Text": ""}
              ]
            }

            """, Read());
        Assert.Equal(["de-DE/texts.json: older than the English text: Lamp", "de-DE/texts.json: missing: Lamps"], new Translation("de-DE", content).FindWork());
    }

    string FileOf(string language) => Path.Combine(content, "JsonLocalizationData", language, "texts.json");

    string Read() => File.ReadAllText(FileOf("de-DE"));

    void Write(string language, string records)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(FileOf(language))!);
        File.WriteAllText(FileOf(language), $$"""{"LocalizationItem": [{{records}}]}""");
    }
}
