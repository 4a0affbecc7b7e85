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

    public string? FindBestAvailableLanguageMatch(string languageCode)
    {
        var available = _languagesProvider.GetAvailableLanguages();
        return CorvelLanguageCodeExtension.FindBestLanguageMatch(NameRegion(languageCode)) is not { } match ? null
            : available.Contains(match) ? match
            // Brazilians rather read the Portuguese of Portugal than English.
            : available.FirstOrDefault(code => CorvelLocalizationProvider.GetShortLanguageCode(code) == CorvelLocalizationProvider.GetShortLanguageCode(match));
    }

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

    /// <summary>Devices name countries and scripts where the game knows regions, some in small letters.</summary>
    static string NameRegion(string languageCode) => languageCode.ToUpperInvariant().Split('-') switch
    {
        ["ES", not ("ES" or "419"), ..] => CorvelLanguageCode.es_419.StringValue(),
        ["ZH", "HANT" or "HK" or "MO", ..] => CorvelLanguageCode.zh_TW.StringValue(),
        _ => languageCode,
    };

    static string ProfileKey(string id) => string.Format(CultureInfo.InvariantCulture, LanguageCodePlayerPrefKeyLumoraFormat, id);
}
