namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The heroes and how they grow, as the document lists them.</summary>
[ContentTypeContainer("JsonCharacterData", "Packages", false, "{ContentType}")]
public sealed class CharacterContainer
{
    [JsonProperty(nameof(CharacterDefinition))]
    [GameDataEntryCollection(typeof(CharacterDefinition))]
    List<CharacterDefinition> _definitions = [];

    [JsonProperty(nameof(CharacterLevelDefinition))]
    [GameDataEntryCollection(typeof(CharacterLevelDefinition))]
    List<CharacterLevelDefinition> _levelDefinitions = [];

    [JsonProperty(nameof(CharacterRarityDefinition))]
    [GameDataEntryCollection(typeof(CharacterRarityDefinition))]
    List<CharacterRarityDefinition> _rarityDefinitions = [];

    [JsonProperty(nameof(CharacterTierDefinition))]
    [GameDataEntryCollection(typeof(CharacterTierDefinition))]
    List<CharacterTierDefinition> _tierDefinitions = [];

    [JsonProperty(nameof(CharacterReleaseDefinition))]
    [GameDataEntryCollection(typeof(CharacterReleaseDefinition))]
    List<CharacterReleaseDefinition> _releaseDefinitions = [];

    [JsonIgnore]
    public IReadOnlyList<CharacterDefinition> Definitions => _definitions;

    [JsonIgnore]
    public IReadOnlyList<CharacterLevelDefinition> LevelDefinitions => _levelDefinitions;

    [JsonIgnore]
    public IReadOnlyList<CharacterRarityDefinition> RarityDefinitions => _rarityDefinitions;

    [JsonIgnore]
    public IReadOnlyList<CharacterTierDefinition> TierDefinitions => _tierDefinitions;

    [JsonIgnore]
    public IReadOnlyList<CharacterReleaseDefinition> ReleaseDefinitions => _releaseDefinitions;
}
