/*
 * Groups the hero records by kind: the heroes themselves, levels, rarities, tiers and releases. It
 * has no constructor that takes records, so deserialization or the merging of documents fills the
 * tables, which are empty until then.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The heroes and how they grow, as the document lists them.</summary>
[ContentTypeContainer("JsonCharacterData", "Packages", false, "{ContentType}")]
public sealed class CharacterContainer
{
    /// <summary>
    /// Stored under CharacterDefinition, not under Definitions.
    /// </summary>
    [JsonProperty(nameof(CharacterDefinition))]
    public ContentTable<CharacterDefinition> Definitions { get; private set; } = new();

    [JsonProperty(nameof(CharacterLevelDefinition))]
    public ContentTable<CharacterLevelDefinition> LevelDefinitions { get; private set; } = new();

    [JsonProperty(nameof(CharacterRarityDefinition))]
    public ContentTable<CharacterRarityDefinition> RarityDefinitions { get; private set; } = new();

    [JsonProperty(nameof(CharacterTierDefinition))]
    public ContentTable<CharacterTierDefinition> TierDefinitions { get; private set; } = new();

    [JsonProperty(nameof(CharacterReleaseDefinition))]
    public ContentTable<CharacterReleaseDefinition> ReleaseDefinitions { get; private set; } = new();
}
