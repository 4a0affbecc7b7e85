/*
 * Checks how a device language is matched to a supported one, how language codes are written and
 * parsed, and how a PO file becomes a table of texts with warnings.
 */
namespace Corvel.Model.Tests.Content;

public sealed class LanguageTests
{
    /// <summary>
    /// Case is ignored and an exact match wins, as with es-419. Otherwise the language part decides
    /// and a fixed region stands for it: pt-AO gets pt-PT, not pt-BR. An unsupported language gives
    /// null.
    /// </summary>
    [Theory]
    [InlineData("PT-br", "pt-BR")]
    [InlineData("pt", "pt-PT")]
    [InlineData("pt-AO", "pt-PT")]
    [InlineData("es-419", "es-419")]
    [InlineData("es-MX", "es-ES")]
    [InlineData("zh-HK", "zh-CN")]
    [InlineData("nl-NL", null)]
    public void ADeviceGetsTheClosestLanguage(string device, string? language) =>
        Assert.Equal(language, CorvelLanguageCodeExtension.FindBestLanguageMatch(device));

    /// <summary>
    /// C# names cannot contain a dash, so members use an underscore that is swapped when written.
    /// Parsing accepts just the dashed form, and the default value gives an empty text.
    /// </summary>
    [Fact]
    public void LanguagesAreWrittenWithADash()
    {
        Assert.Equal("es-419", CorvelLanguageCode.es_419.StringValue());
        Assert.Equal("", default(CorvelLanguageCode).StringValue());
        Assert.Equal(CorvelLanguageCode.en_US, CorvelLanguageCodeExtension.Parse("en-US"));
        Assert.False(CorvelLanguageCodeExtension.TryParse("en_US", out _));
    }

    [Fact]
    public void TextsOfAPoFileAreReadByKey()
    {
        var warnings = new List<string>();

        var texts = LocalizationReader.Read("""
            msgid ""
            msgstr "Language: en\n"

            #: the oven
            msgid "Oven"
            msgstr "Warm it\n"
            "say \"please\""

            msgid "Door"
            msgstr ""

            msgid "Oven"
            msgstr "Again"
            """, warnings);

        // The header with the empty key is left out, the continued line is joined on, and escapes
        // are resolved. Door stays in the table despite its empty text, and the first Oven wins
        // over the second.
        Assert.Equal(new() { ["Oven"] = "Warm it\nsay \"please\"", ["Door"] = "" }, texts);
        Assert.Equal(
            ["Localization key Door is missing localization text", "Localization key Oven already exists"], warnings);
    }
}
