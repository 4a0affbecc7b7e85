namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The texts of the game in one language.</summary>
[ContentTypeContainer("JsonLocalizationData", "Packages", true, "{ContentType}/{Locale}")]
public sealed class LocalizationDataContainer
{
    [JsonProperty(nameof(LocalizationItem))]
    [GameDataEntryCollection(typeof(LocalizationItem))]
    [Localizable]
    List<LocalizationItem> _localizations = [];

    /// <summary>The texts by key.</summary>
    public Dictionary<string, string> GetLocalizationDictionary() =>
        _localizations.ToDictionary(item => item.Id, item => item.Text);
}
