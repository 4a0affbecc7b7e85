namespace Corvel.Localization;

/// <summary>Describes the languages that a player can choose.</summary>
public interface ILanguageDefinitionProvider
{
    /// <summary>Their codes, such as "en-US".</summary>
    IReadOnlyList<string> GetAvailableLanguages();

    IReadOnlyList<LanguageDefinition> GetLanguageDefinitions();

    /// <summary>The language for a device that speaks, say, "German"; English for one that speaks none of ours.</summary>
    LanguageDefinition GetLanguageDefinition(string systemLanguage);

    LanguageDefinition GetLanguageDefinition(CorvelLanguageCode languageCode);
}
