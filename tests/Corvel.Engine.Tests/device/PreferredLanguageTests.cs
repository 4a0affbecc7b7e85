namespace Corvel.Engine.Tests;

using static SDL.SDL3;

public sealed class PreferredLanguageTests
{
    [Fact]
    public void TheSystemTellsWhatThePlayerReads()
    {
        SDL_SetHint(SDL_HINT_PREFERRED_LOCALES, "pt_BR,de,en_GB"u8);
        try
        {
            Assert.Equal(["pt-BR", "de", "en-GB"], PreferredLanguages.AskSystem());
        }
        finally
        {
            SDL_ResetHint(SDL_HINT_PREFERRED_LOCALES);
        }
    }

    [Theory]
    [InlineData("en-US", "LANG=en_US.UTF-8")]
    [InlineData("en-US de-DE", "LANG=de_DE.UTF-8 LC_MESSAGES=en_US.UTF-8")]
    [InlineData("fr-FR de-DE", "LANG=de_DE LC_ALL=fr_FR@euro")]
    [InlineData("pt-BR pt fi-FI", "LANG=fi_FI LANGUAGE=pt_BR:pt")]
    [InlineData("sv-SE", "LANG=sv_SE LC_ALL=C.UTF-8 LANGUAGE=")]
    [InlineData("en-US", "LANG=C")]
    public void LinuxTellsItInVariablesAndTheLanguageOfTextsCounts(string expected, string variables)
    {
        var values = variables.Split(' ').Select(variable => variable.Split('=')).ToDictionary(pair => pair[0], pair => pair[1]);
        Assert.Equal(expected.Split(' '), PreferredLanguages.ReadVariables(name => values.GetValueOrDefault(name)));
    }
}
