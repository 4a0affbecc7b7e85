namespace Corvel.Localization;

using System.Globalization;

/// <summary>Each player who signs in on this device has a language of their own.</summary>
public sealed class LanguageSettingsHelper : ILanguageSettingsHelper
{
    const string LanguageCodePlayerPrefKeyGeneric = "Profile.Generic.Language";
    const string LanguageCodePlayerPrefKeyLumoraFormat = "Profile.{0}.Language";

    [Inject] ILanguageDefinitionProvider _languagesProvider = null!;
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ILoggingService _loggingService = null!;

    public void SetLanguageCode(string languageCode)
    {
        Prefs.SetString(LanguageCodePlayerPrefKeyGeneric, languageCode);
        if (_iocContainer.GetSingleton<ILumoraService>() is not { } lumora) return;
        if (lumora.Profile is { Id: { Length: > 0 } id })
        {
            _loggingService.Debug(() => $"Set language code {languageCode} for Lumora profile {id}");
            Prefs.SetString(ProfileKey(id), languageCode);
        }
        lumora.SetPreferredLanguageAsync(languageCode, CancellationToken.None).Forget();
    }

    public string GetLanguageCode()
    {
        if (_iocContainer.GetSingleton<ILumoraService>()?.Profile is { Id: { Length: > 0 } id })
        {
            _loggingService.Debug(() => $"Get language code from Lumora profile {id}");
            return Prefs.GetString(ProfileKey(id));
        }
        _loggingService.Debug(() => "Get language code from Generic");
        return Prefs.GetString(LanguageCodePlayerPrefKeyGeneric);
    }

    public string? FindBestAvailableLanguageMatch(string languageCode) =>
        CorvelLanguageCodeExtension.FindBestLanguageMatch(languageCode) is { } match && _languagesProvider.GetAvailableLanguages().Contains(match)
            ? match
            : null;

    public async Task UpdateLanguageAsync(string languageCode)
    {
        if (FindBestAvailableLanguageMatch(languageCode) is not { } match)
        {
            _loggingService.Error(() => $"No match found for language {languageCode}");
            return;
        }
        await _iocContainer.GetRequiredSingleton<ILocalizationProvider>().ChangeLanguageAsync(match);
        if (_iocContainer.GetSingleton<IFontProvider>() is { } fonts) await fonts.ChangeLanguageFontAsync(match);
        SetLanguageCode(match);
    }

    static string ProfileKey(string id) => string.Format(CultureInfo.InvariantCulture, LanguageCodePlayerPrefKeyLumoraFormat, id);
}
