namespace Corvel.Localization;

/// <summary>Keeps the player's choice of a language. Codes are written as "en-US".</summary>
public interface ILanguageSettingsHelper
{
    void SetLanguageCode(string languageCode);

    /// <summary>Empty when nothing was chosen yet.</summary>
    string GetLanguageCode();

    /// <summary>The offered language that comes closest, or none: "fr-BE" finds "fr-FR".</summary>
    string? FindBestAvailableLanguageMatch(string languageCode);

    /// <summary>Shows the whole game in another language and keeps the choice.</summary>
    Task UpdateLanguageAsync(string languageCode);
}
