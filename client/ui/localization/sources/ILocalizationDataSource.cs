namespace Orlend.Sdk.Globalization;

/// <summary>Where texts come from.</summary>
public interface ILocalizationDataSource
{
    /// <summary>All texts of one language by their ids.</summary>
    Task<IReadOnlyDictionary<string, string>> GetLocalizationsAsync(string language);

    IReadOnlyCollection<string> GetAvailableLanguages();
}
