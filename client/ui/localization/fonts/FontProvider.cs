namespace Corvel.Localization.Fonts;

/// <inheritdoc cref="IFontProvider" />
public sealed class FontProvider : IFontProvider, IDisposable
{
    public const string LanguageConfigurationAddress = "Assets/Fonts/LanguageConfiguration.asset";

    readonly LanguageConfiguration _builtInFontConfiguration;
    readonly BaseFontProvider _primaryFontProvider;
    readonly BaseFontProvider _secondaryFontProvider;
    readonly BaseFontProvider _userInputFontProvider;
    readonly BaseFontProvider _baseBlackFontProvider;
    readonly BaseFontProvider _baseLightFontProvider;
    readonly AssetResource<LanguageConfiguration> _addresablefontConfiguration;

    [Inject] IAddressableResourceService _resourceService = null!;
    [Inject] IApplicationReload _applicationReload = null!;
    [Inject(optional: true)] IUIReload? _uiReload = null;

    /// <param name="owner">The fonts are loaded on its behalf.</param>
    /// <param name="builtInFontConfiguration">Names the fonts that texts use before anything is downloaded.</param>
    public FontProvider(Component? owner, LanguageConfiguration builtInFontConfiguration)
    {
        _addresablefontConfiguration = new(LanguageConfigurationAddress, owner);
        _builtInFontConfiguration = builtInFontConfiguration;
        _primaryFontProvider = new(owner);
        _secondaryFontProvider = new(owner);
        _userInputFontProvider = new(owner);
        _baseBlackFontProvider = new(owner);
        _baseLightFontProvider = new(owner);
    }

    /// <summary>None until the fonts were changed for the first time.</summary>
    public LanguageConfiguration? Configuration => _addresablefontConfiguration.Asset;

    public Task ChangeLanguageFontAsync(string languageCode) => CorvelLanguageCodeExtension.TryParse(languageCode, out var code)
        ? ChangeLanguageFontAsync(code)
        : throw new ArgumentException($"Invalid argument language code: {languageCode}");

    /// <summary>A game whose fonts fail is started anew.</summary>
    public async Task ChangeLanguageFontAsync(CorvelLanguageCode languageCode)
    {
        try
        {
            var (ours, theirs) = (_builtInFontConfiguration, await _addresablefontConfiguration.LoadAsync(_resourceService));
            var language = theirs.GetFonts(languageCode);
            await Load(_primaryFontProvider, ours.BasePrimaryFont, theirs.BasePrimaryFont, language.Primary);
            await Load(_secondaryFontProvider, ours.BaseSecondaryFont, theirs.BaseSecondaryFont, language.Secondary);
            await Load(_userInputFontProvider, ours.BaseUserInput, theirs.BaseUserInput, language.UserInput);
            await Load(_baseBlackFontProvider, ours.BaseBlackFont, theirs.BaseBlackFont, language.BaseBlack);
            await Load(_baseLightFontProvider, ours.BaseLightFont, theirs.BaseLightFont, language.BaseLight);
            _uiReload?.Reload();
        }
        catch (Exception exception)
        {
            await _applicationReload.ReloadAfterExceptionAsync(exception);
        }
    }

    public void Dispose()
    {
        _primaryFontProvider.Dispose();
        _secondaryFontProvider.Dispose();
        _userInputFontProvider.Dispose();
        _baseBlackFontProvider.Dispose();
        _baseLightFontProvider.Dispose();
        _addresablefontConfiguration.Dispose();
    }

    Task Load(BaseFontProvider provider, FontAsset builtIn, FontAsset addressable, FontFallbackConfiguration fallbacks) =>
        provider.Load(builtIn, addressable, fallbacks, _resourceService, CancellationToken.None);
}
