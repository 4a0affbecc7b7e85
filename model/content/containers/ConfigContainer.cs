namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The configuration entries, as the document lists them.</summary>
[ContentTypeContainer("JsonConfigData", "Packages", false, "{ContentType}")]
public sealed class ConfigContainer
{
    [JsonProperty(nameof(ConfigDefinition))]
    [GameDataEntryCollection(typeof(ConfigDefinition))]
    List<ConfigDefinition> _definitions = [];

    [JsonIgnore]
    public IReadOnlyList<ConfigDefinition> Definitions => _definitions;
}
