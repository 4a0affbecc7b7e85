namespace Corvel.Localization;

/// <summary>Registers what deals with languages, and prepares the step that loads the first texts.</summary>
public sealed class CorvelLocalizationStrategyProvider
{
    readonly IocContainer _iocContainer;
    readonly IAvailableLanguagesProvider _availableLanguagesProvider;

    public CorvelLocalizationStrategyProvider(IocContainer iocContainer, IAvailableLanguagesProvider availableLanguagesProvider)
    {
        ArgumentNullException.ThrowIfNull(iocContainer);
        ArgumentNullException.ThrowIfNull(availableLanguagesProvider);
        (_iocContainer, _availableLanguagesProvider) = (iocContainer, availableLanguagesProvider);
    }

    public IStrategy<CorvelLocalizationProvider> GetStrategyProvider()
    {
        _iocContainer.RegisterSingleton<ILanguageDefinitionProvider>(
            new CorvelLanguageDefinitionProvider(_availableLanguagesProvider));
        var settings = new LanguageSettingsHelper();
        _iocContainer.Inject(settings);
        _iocContainer.RegisterSingleton<ILanguageSettingsHelper>(settings);
        var strategy = new EmbeddedLocalizationStrategy();
        _iocContainer.Inject(strategy);
        return strategy;
    }
}
