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
            Assert.Equal(["pt-BR", "de", "en-GB"], PreferredLanguages.Read());
        }
        finally
        {
            SDL_ResetHint(SDL_HINT_PREFERRED_LOCALES);
        }
    }
}
