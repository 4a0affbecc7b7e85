namespace Corvel.Localization;

/// <summary>Lays the texts of the game's content over those that came with the program.</summary>
public sealed class CombinedLocalizationDataSource : ILocalizationDataSource
{
    const string ContentType = "JsonLocalizationData";

    readonly Dictionary<string, Dictionary<string, string>> _localizationDataContainerCache = [];
    [Inject] ICommandPipeline _pipeline = null!;
    [Inject] ILanguageDefinitionProvider _languagesProvider = null!;

    public IReadOnlyCollection<string> GetAvailableLanguages() => _languagesProvider.GetAvailableLanguages();

    public async Task<IReadOnlyDictionary<string, string>> GetLocalizationsAsync(string language)
    {
        var texts = await PlexaResourceLocalizationDataSource.ReadAsync(EmbeddedLocalizationStrategy.LocalizationPathFormat, language);
        foreach (var (id, text) in await LoadRemoteLocalizationAsync(language)) texts[id] = text;
        return texts;
    }

    async Task<Dictionary<string, string>> LoadRemoteLocalizationAsync(string language)
    {
        var path = $"{ContentType}/{language}";
        if (_localizationDataContainerCache.TryGetValue(path, out var known)) return known;
        var content = await _pipeline.LoadContentAsync(ContentType, path, CancellationToken.None) as LocalizationDataContainer
            ?? throw new InvalidOperationException($"The texts of {path} could not be loaded.");
        return _localizationDataContainerCache[path] = content.GetLocalizationDictionary();
    }
}
