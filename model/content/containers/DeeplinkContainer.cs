namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The links from outside the game, as the document lists them.</summary>
[ContentTypeContainer("JsonDeeplinkData", "Packages", false, "{ContentType}")]
public sealed class DeeplinkContainer
{
    [JsonProperty(nameof(DeeplinkDefinition))]
    public ContentTable<DeeplinkDefinition> Definitions { get; private set; } = new();
}
