namespace Corvel.Localization.Fonts;

/// <summary>Keeps the fonts in memory that the present language needs.</summary>
public interface IFontProvider
{
    /// <param name="languageCode">Such as "en-US".</param>
    Task ChangeLanguageFontAsync(string languageCode);
}
