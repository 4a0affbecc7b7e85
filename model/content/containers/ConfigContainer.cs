namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The configuration entries, as the document lists them.</summary>
[ContentTypeContainer("JsonConfigData", "Packages", false, "{ContentType}")]
public sealed class ConfigContainer
{
    [JsonProperty(nameof(ConfigDefinition))]
    public ContentTable<ConfigDefinition> Definitions { get; private set; } = new();
}
