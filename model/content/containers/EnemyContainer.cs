/*
 * Groups the enemy records by kind, in tables that stay empty until a document fills them.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The enemies and how they grow, as the document lists them.</summary>
[ContentTypeContainer("JsonEnemyData", "Packages", false, "{ContentType}")]
public sealed class EnemyContainer
{
    [JsonProperty(nameof(EnemyDefinition))]
    public ContentTable<EnemyDefinition> Definitions { get; private set; } = new();

    [JsonProperty(nameof(EnemyRarityDefinition))]
    public ContentTable<EnemyRarityDefinition> RarityDefinitions { get; private set; } = new();

    [JsonProperty(nameof(EnemyLevelDefinition))]
    public ContentTable<EnemyLevelDefinition> LevelDefinitions { get; private set; } = new();

    /// <summary>
    /// Level extensions form a separate table with a key of their own, so a search in
    /// LevelDefinitions does not find them.
    /// </summary>
    [JsonProperty(nameof(EnemyLevelExtensionDefinition))]
    public ContentTable<EnemyLevelExtensionDefinition> LevelExtensionDefinitions { get; private set; } = new();
}
