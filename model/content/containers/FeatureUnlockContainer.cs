namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>When features open, as the document lists them.</summary>
[ContentTypeContainer("JsonFeatureUnlockData", "Packages", false, "{ContentType}")]
public sealed class FeatureUnlockContainer
{
    [JsonProperty(nameof(FeatureUnlockDefinition))]
    public ContentTable<FeatureUnlockDefinition> Definitions { get; private set; } = new();
}
