namespace Corvel.Localization;

/// <summary>Knows which languages the game offers.</summary>
public interface IAvailableLanguagesProvider
{
    IReadOnlyCollection<CorvelLanguageCode> SupportedLanguages { get; }

    /// <summary>Written as "en-US".</summary>
    IEnumerable<string> SupportedLanguageCodes { get; }

    bool IsLanguageAvailable(string languageCode);

    bool IsLanguageAvailable(CorvelLanguageCode languageCode);
}
