namespace Orlend.Sdk.Globalization;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>Reads the texts that came with the program, one file for each language.</summary>
/// <param name="resourceNameTemplate">The address of a file; {0} stands for the language.</param>
public sealed class PlexaResourceLocalizationDataSource(string resourceNameTemplate, IEnumerable<string> availableLanguages) : ILocalizationDataSource
{
    readonly HashSet<string> _availableLanguages = [.. availableLanguages];
    readonly Dictionary<string, IReadOnlyDictionary<string, string>> _loaded = [];

    public IReadOnlyCollection<string> GetAvailableLanguages() => _availableLanguages;

    /// <summary>Each file is read once.</summary>
    public async Task<IReadOnlyDictionary<string, string>> GetLocalizationsAsync(string language) =>
        _loaded.TryGetValue(language, out var texts) ? texts : _loaded[language] = await ReadAsync(resourceNameTemplate, language);

    internal static async Task<Dictionary<string, string>> ReadAsync(string resourceNameTemplate, string language)
    {
        var path = string.Format(CultureInfo.InvariantCulture, resourceNameTemplate, language);
        var file = await Resources.LoadAsync<string>(path)
            ?? throw new InvalidOperationException($"Embedded localization file couldn't be loaded with path {path}");
        return JsonConvert.DeserializeObject<Dictionary<string, string>>(file) ?? [];
    }
}
