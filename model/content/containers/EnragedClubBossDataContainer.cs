namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The enraged bosses of clubs and their cycles, as the document lists them.</summary>
[ContentTypeContainer("JsonEnragedClubBossData", "Packages", false, "{ContentType}")]
public sealed class EnragedClubBossDataContainer
{
    [JsonProperty(nameof(EnragedClubBossDefinition))]
    public ContentTable<EnragedClubBossDefinition> EnragedClubBossDefinitions { get; private set; } = new();

    [JsonProperty(nameof(EnragedClubBossCycleDefinition))]
    public ContentTable<EnragedClubBossCycleDefinition> EnragedClubBossCycleDefinitions { get; private set; } = new();
}
