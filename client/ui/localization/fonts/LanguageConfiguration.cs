namespace Corvel.Localization;

using System.Globalization;

/// <summary>The base fonts of the game, and what each language needs besides. Players may choose those that came with texts.</summary>
public sealed class LanguageConfiguration : DataAsset, IAvailableLanguagesProvider
{
    HashSet<CorvelLanguageCode> _supportedLanguages = [];
    Dictionary<CorvelLanguageCode, LanguageFontConfiguration> _configurations = [];

    public FontAsset BasePrimaryFont { get; set; } = null!;
    public FontAsset BaseSecondaryFont { get; set; } = null!;
    public FontAsset BaseUserInput { get; set; } = null!;
    public FontAsset BaseBlackFont { get; set; } = null!;
    public FontAsset BaseLightFont { get; set; } = null!;
    public List<LanguageEntry> Languages { get; set; } = [];

    public IReadOnlyCollection<CorvelLanguageCode> SupportedLanguages => _supportedLanguages;

    public IEnumerable<string> SupportedLanguageCodes => _supportedLanguages.Select(code => code.StringValue());

    /// <summary>Of all languages, also of those that are not offered: other players write in them.</summary>
    public IReadOnlyDictionary<CorvelLanguageCode, LanguageFontConfiguration> Configurations => _configurations;

    public bool IsLanguageAvailable(string languageCode) => IsLanguageAvailable(CorvelLanguageCodeExtension.Parse(languageCode));

    public bool IsLanguageAvailable(CorvelLanguageCode languageCode) => _supportedLanguages.Contains(languageCode);

    public LanguageFontConfiguration GetFonts(CorvelLanguageCode languageCode) => _configurations.TryGetValue(languageCode, out var fonts)
        ? fonts
        : throw new ArgumentException($"Language not found {languageCode} in {this}");

    static bool HasTexts(CorvelLanguageCode languageCode) =>
        Resources.Load<string>(string.Format(CultureInfo.InvariantCulture, EmbeddedLocalizationStrategy.LocalizationPathFormat, languageCode.StringValue())) is not null;

    protected override void OnLoaded()
    {
        FontAsset?[] baseFonts = [BasePrimaryFont, BaseSecondaryFont, BaseUserInput, BaseBlackFont, BaseLightFont];
        if (baseFonts.Contains(null)) throw new FormatException("one of the five base fonts is missing");
        _supportedLanguages = [.. Languages.Select(entry => entry.LanguageCode).Where(HasTexts)];
        _configurations = Languages.ToDictionary(entry => entry.LanguageCode, entry => entry.Configuration);
    }
}

[SettingGroup]
public sealed class LanguageEntry
{
    public CorvelLanguageCode LanguageCode { get; set; }

    public LanguageFontConfiguration Configuration { get; set; } = new();
}
