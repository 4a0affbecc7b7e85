namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The ranges of levels of the hero track, as the document lists them.</summary>
[ContentTypeContainer("JsonBrenmoorHeroesData", "Packages", false, "{ContentType}")]
public sealed class BrenmoorHeroesDataContainer : IBrenmoorHeroesDataContainer
{
    [JsonProperty(nameof(BrenmoorHeroesCharacterLevelDefinition))]
    [GameDataEntryCollection(typeof(BrenmoorHeroesCharacterLevelDefinition))]
    List<BrenmoorHeroesCharacterLevelDefinition> _characterLevelDefinitions = [];

    [JsonProperty(nameof(BrenmoorHeroesPortalDynamicDifficultyDefinition))]
    [GameDataEntryCollection(typeof(BrenmoorHeroesPortalDynamicDifficultyDefinition))]
    List<BrenmoorHeroesPortalDynamicDifficultyDefinition> _portalDynamicDifficultyDefinitions = [];

    [JsonProperty(nameof(BrenmoorHeroesAdventureDynamicDifficultyDefinition))]
    [GameDataEntryCollection(typeof(BrenmoorHeroesAdventureDynamicDifficultyDefinition))]
    List<BrenmoorHeroesAdventureDynamicDifficultyDefinition> _adventureDynamicDifficultyDefinitions = [];

    public BrenmoorHeroesDataContainer()
    {
    }

    public BrenmoorHeroesDataContainer(
        IEnumerable<BrenmoorHeroesCharacterLevelDefinition> characterLevelDefinitions,
        IEnumerable<BrenmoorHeroesPortalDynamicDifficultyDefinition> portalDynamicDifficultyDefinitions,
        IEnumerable<BrenmoorHeroesAdventureDynamicDifficultyDefinition> adventureDynamicDifficultyDefinitions)
    {
        _characterLevelDefinitions = [.. characterLevelDefinitions];
        _portalDynamicDifficultyDefinitions = [.. portalDynamicDifficultyDefinitions];
        _adventureDynamicDifficultyDefinitions = [.. adventureDynamicDifficultyDefinitions];
    }

    [JsonIgnore]
    public IReadOnlyList<BrenmoorHeroesCharacterLevelDefinition> CharacterLevelDefinitions => _characterLevelDefinitions;

    [JsonIgnore]
    public IReadOnlyList<BrenmoorHeroesPortalDynamicDifficultyDefinition> PortalDynamicDifficultyDefinitions => _portalDynamicDifficultyDefinitions;

    [JsonIgnore]
    public IReadOnlyList<BrenmoorHeroesAdventureDynamicDifficultyDefinition> AdventureDynamicDifficultyDefinitions => _adventureDynamicDifficultyDefinitions;
}
