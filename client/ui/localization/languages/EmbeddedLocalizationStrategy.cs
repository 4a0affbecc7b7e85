namespace Corvel.Localization;

/// <summary>Gives the game its first texts: those that came with the program, in the language that suits the player best.</summary>
public sealed class EmbeddedLocalizationStrategy : IStrategy<CorvelLocalizationProvider>
{
    public const string LocalizationPathFormat = "EmbeddedLocalization/embedded-{0}";

    static readonly string English = CorvelLanguageDefinitionProvider.CorvelDefaultLanguageCode.StringValue();

    [Inject] IocContainer _iocContainer = null!;
    [Inject] ILanguageDefinitionProvider _languagesProvider = null!;
    [Inject] ILanguageSettingsHelper _languageSettingsHelper = null!;
    [Inject(optional: true)] ILumoraService? _lumoraService = null;

    public async Task<CorvelLocalizationProvider> ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var provider = new CorvelLocalizationProvider(SelectLanguage(loggingService));
        _iocContainer.Inject(provider);
        _iocContainer.RegisterSingleton<ILocalizationProvider>(provider);
        _iocContainer.RegisterSingleton<ICorvelLocalizationProvider>(provider);
        var texts = new PlexaResourceLocalizationDataSource(LocalizationPathFormat, _languagesProvider.GetAvailableLanguages());
        await provider.SetDataSourceAsync(new TextsOverEnglish(texts, loggingService));
        return provider;
    }

    /// <summary>What the player chose before, else what the player's profile prefers, else the first language of the device that the game knows.</summary>
    string SelectLanguage(ILoggingService loggingService)
    {
        var available = _languagesProvider.GetAvailableLanguages();
        var code = _languageSettingsHelper.GetLanguageCode();
        loggingService.Debug(() => $"Stored language code: {code}");
        if (!available.Contains(code))
        {
            code = _lumoraService?.Profile is { PreferredLanguage: { Length: > 0 } preferred }
                ? _languageSettingsHelper.FindBestAvailableLanguageMatch(preferred)
                : null;
            loggingService.Debug(() => $"Profile language code: {code}");
            code ??= Device.Locales.Select(_languageSettingsHelper.FindBestAvailableLanguageMatch).FirstOrDefault(match => match is not null) ?? English;
            _languageSettingsHelper.SetLanguageCode(code);
        }
        loggingService.Debug(() => $"Selected language code: {code}");
        return available.Contains(code) ? code : English;
    }
}
