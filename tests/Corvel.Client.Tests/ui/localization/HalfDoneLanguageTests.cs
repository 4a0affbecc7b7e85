/*
 * Starts the game with German chosen but its German table half filled, empty or torn, and checks
 * that lacking texts come from English while the language stays de-DE.
 */
namespace Corvel.Client.Tests.UI.Localization;

public sealed class HalfDoneLanguageTests
{
    /// <summary>
    /// Only the torn JSON is logged as an error.
    /// </summary>
    [Theory]
    [InlineData("""{"Hello": "Guten Abend", "Lamps": ""}""", "Guten Abend", 0)]
    [InlineData("", "Good\nevening", 0)]
    [InlineData("{ torn", "Good\nevening", 1)]
    public void WhatALanguageLacksIsSaidInEnglish(string german, string hello, int errors)
    {
        using var game = new Speakers(german);
        Prefs.SetString("Profile.Generic.Language", "de-DE");
        game.Start();
        Assert.Equal((hello, "3 lamps", "de-DE"), (game.Texts.Get("Hello"), game.Texts.Get("Lamps", 3), game.Settings.GetLanguageCode()));
        Assert.Equal(errors, game.Screen.Log.Errors.Count());
    }
}
