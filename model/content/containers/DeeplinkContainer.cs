namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The links from outside the game, as the document lists them.</summary>
[ContentTypeContainer("JsonDeeplinkData", "Packages", false, "{ContentType}")]
public sealed class DeeplinkContainer
{
    [JsonProperty(nameof(DeeplinkDefinition))]
    [GameDataEntryCollection(typeof(DeeplinkDefinition))]
    List<DeeplinkDefinition> _definitions = [];

    [JsonIgnore]
    public IReadOnlyList<DeeplinkDefinition> Definitions => _definitions;
}
