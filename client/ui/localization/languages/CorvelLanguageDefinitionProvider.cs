namespace Corvel.Localization;

using System.Globalization;

/// <inheritdoc />
public sealed class CorvelLanguageDefinitionProvider(IAvailableLanguagesProvider availableLanguagesProvider) : ILanguageDefinitionProvider
{
    public const CorvelLanguageCode CorvelDefaultLanguageCode = CorvelLanguageCode.en_US;

    const string LocalizedLanguageNameFormat = "Language.Label.";

    /// <summary>One picture serves all: flags stand for countries.</summary>
    const string LanguageIcon = "icons/Language";

    /// <summary>In the order of the menu. A device gets the first language that fits: Spanish ones that of Spain.</summary>
    static readonly LanguageDefinition[] All =
    [
        CreateLanguageDefinition(CorvelLanguageCode.en_US, "English"),
        CreateLanguageDefinition(CorvelLanguageCode.de_DE, "German"),
        CreateLanguageDefinition(CorvelLanguageCode.es_ES, "Spanish"),
        CreateLanguageDefinition(CorvelLanguageCode.fr_FR, "French"),
        CreateLanguageDefinition(CorvelLanguageCode.it_IT, "Italian"),
        CreateLanguageDefinition(CorvelLanguageCode.pt_PT, "Portuguese"),
        CreateLanguageDefinition(CorvelLanguageCode.pt_BR, "Portuguese"),
        CreateLanguageDefinition(CorvelLanguageCode.ru_RU, "Russian"),
        CreateLanguageDefinition(CorvelLanguageCode.es_419, "Spanish"),
        CreateLanguageDefinition(CorvelLanguageCode.fi_FI, "Finnish"),
        CreateLanguageDefinition(CorvelLanguageCode.zh_CN, "ChineseSimplified"),
        CreateLanguageDefinition(CorvelLanguageCode.zh_TW, "ChineseTraditional"),
        CreateLanguageDefinition(CorvelLanguageCode.ja_JP, "Japanese"),
        CreateLanguageDefinition(CorvelLanguageCode.ko_KR, "Korean"),
        CreateLanguageDefinition(CorvelLanguageCode.th_TH, "Thai"),
        CreateLanguageDefinition(CorvelLanguageCode.tr_TR, "Turkish"),
        CreateLanguageDefinition(CorvelLanguageCode.pl_PL, "Polish"),
        CreateLanguageDefinition(CorvelLanguageCode.sv_SE, "Swedish"),
    ];

    public IReadOnlyList<string> GetAvailableLanguages() => [.. GetLanguageDefinitions().Select(definition => definition.LanguageCode)];

    public IReadOnlyList<LanguageDefinition> GetLanguageDefinitions() =>
        Array.FindAll(All, definition => availableLanguagesProvider.IsLanguageAvailable(definition.LanguageCode));

    public LanguageDefinition GetLanguageDefinition(string systemLanguage) =>
        GetLanguageDefinitions().FirstOrDefault(definition => definition.SystemLanguage == systemLanguage, All[0]);

    public LanguageDefinition GetLanguageDefinition(CorvelLanguageCode languageCode) =>
        GetLanguageDefinitions().FirstOrDefault(definition => definition.LanguageCode == languageCode.StringValue(), All[0]);

    static LanguageDefinition CreateLanguageDefinition(CorvelLanguageCode code, string systemLanguage) => new()
    {
        Id = ((int)code).ToString(CultureInfo.InvariantCulture),
        LanguageCode = code.StringValue(),
        LanguageNameLocalizedKey = LocalizedLanguageNameFormat + code.StringValue(),
        LanguageIcon = LanguageIcon,
        SystemLanguage = systemLanguage,
    };
}
