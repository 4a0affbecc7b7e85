namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The enemies and how they grow, as the document lists them.</summary>
[ContentTypeContainer("JsonEnemyData", "Packages", false, "{ContentType}")]
public sealed class EnemyContainer
{
    [JsonProperty(nameof(EnemyDefinition))]
    [GameDataEntryCollection(typeof(EnemyDefinition))]
    List<EnemyDefinition> _definitions = [];

    [JsonProperty(nameof(EnemyRarityDefinition))]
    [GameDataEntryCollection(typeof(EnemyRarityDefinition))]
    List<EnemyRarityDefinition> _rarityDefinitions = [];

    [JsonProperty(nameof(EnemyLevelDefinition))]
    [GameDataEntryCollection(typeof(EnemyLevelDefinition))]
    List<EnemyLevelDefinition> _levelDefinitions = [];

    [JsonProperty(nameof(EnemyLevelExtensionDefinition))]
    [GameDataEntryCollection(typeof(EnemyLevelExtensionDefinition))]
    List<EnemyLevelExtensionDefinition> _levelExtensionDefinitions = [];

    [JsonIgnore]
    public IReadOnlyList<EnemyDefinition> Definitions => _definitions;

    [JsonIgnore]
    public IReadOnlyList<EnemyRarityDefinition> RarityDefinitions => _rarityDefinitions;

    [JsonIgnore]
    public IReadOnlyList<EnemyLevelDefinition> LevelDefinitions => _levelDefinitions;

    [JsonIgnore]
    public IReadOnlyList<EnemyLevelExtensionDefinition> LevelExtensionDefinitions => _levelExtensionDefinitions;
}
