namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The enraged bosses of clubs and their cycles, as the document lists them.</summary>
[ContentTypeContainer("JsonEnragedClubBossData", "Packages", false, "{ContentType}")]
public sealed class EnragedClubBossDataContainer
{
    [JsonProperty(nameof(EnragedClubBossDefinition))]
    [GameDataEntryCollection(typeof(EnragedClubBossDefinition))]
    List<EnragedClubBossDefinition> _enragedClubBossDefinitions = [];

    [JsonProperty(nameof(EnragedClubBossCycleDefinition))]
    [GameDataEntryCollection(typeof(EnragedClubBossCycleDefinition))]
    List<EnragedClubBossCycleDefinition> _enragedClubBossCycleDefinitions = [];

    [JsonIgnore]
    public IReadOnlyList<EnragedClubBossDefinition> EnragedClubBossDefinitions => _enragedClubBossDefinitions;

    [JsonIgnore]
    public IReadOnlyList<EnragedClubBossCycleDefinition> EnragedClubBossCycleDefinitions => _enragedClubBossCycleDefinitions;
}
