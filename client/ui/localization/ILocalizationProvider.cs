namespace Orlend.Sdk.Globalization;

/// <summary>Gives every text of the game in the player's language.</summary>
public interface ILocalizationProvider
{
    /// <summary>The texts of a language are there.</summary>
    bool Ready { get; }

    bool Loading { get; }

    /// <summary>Raised with the code of the language, such as "en-US", when its texts begin to load.</summary>
    event Action<string> OnLanguageChanging;

    event Action<string> OnLanguageChanged;

    /// <summary>The text with its places such as {0} filled.</summary>
    string Get(string textId, params object?[] arguments);

    Task<string> GetForLanguageAsync(string language, string textId, params object?[] arguments);

    Task ChangeLanguageAsync(string newLanguage);

    Task SetDataSourceAsync(ILocalizationDataSource source);

    string GetCurrentLanguage();
}
