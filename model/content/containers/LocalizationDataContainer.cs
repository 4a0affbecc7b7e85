namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The texts of the game in one language.</summary>
[ContentTypeContainer("JsonLocalizationData", "Packages", true, "{ContentType}/{Locale}")]
public sealed class LocalizationDataContainer
{
    [JsonProperty(nameof(LocalizationItem)), Localizable]
    public ContentTable<LocalizationItem> Localizations { get; private set; } = new();

    /// <summary>The texts by key.</summary>
    public Dictionary<string, string> GetLocalizationDictionary() =>
        Localizations.ToDictionary(item => item.Id, item => item.Text);
}
