/*
 * Keeps three tables for the hero track: character levels, and dynamic difficulty for portals and
 * for adventures. Json.NET fills them through the private setters, or the second constructor
 * builds them from sequences; without either they are empty.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The ranges of levels of the hero track, as the document lists them.</summary>
[ContentTypeContainer("JsonBrenmoorHeroesData", "Packages", false, "{ContentType}")]
public sealed class BrenmoorHeroesDataContainer : IBrenmoorHeroesDataContainer
{
    [JsonProperty(nameof(BrenmoorHeroesCharacterLevelDefinition))]
    public ContentTable<BrenmoorHeroesCharacterLevelDefinition> CharacterLevelDefinitions { get; private set; } = new();

    [JsonProperty(nameof(BrenmoorHeroesPortalDynamicDifficultyDefinition))]
    public ContentTable<BrenmoorHeroesPortalDynamicDifficultyDefinition> PortalDynamicDifficultyDefinitions { get; private set; } = new();

    [JsonProperty(nameof(BrenmoorHeroesAdventureDynamicDifficultyDefinition))]
    public ContentTable<BrenmoorHeroesAdventureDynamicDifficultyDefinition> AdventureDynamicDifficultyDefinitions { get; private set; } = new();

    public BrenmoorHeroesDataContainer()
    {
    }

    public BrenmoorHeroesDataContainer(
        IEnumerable<BrenmoorHeroesCharacterLevelDefinition> characterLevelDefinitions,
        IEnumerable<BrenmoorHeroesPortalDynamicDifficultyDefinition> portalDynamicDifficultyDefinitions,
        IEnumerable<BrenmoorHeroesAdventureDynamicDifficultyDefinition> adventureDynamicDifficultyDefinitions)
    {
        // The table needs a list, so the spread runs the sequence once and copies its records.
        // Adding a fourth record to a source of three afterwards leaves the table at three,
        // whereas AdventureDataContainer shares its lists with the caller.
        CharacterLevelDefinitions = new([.. characterLevelDefinitions]);
        PortalDynamicDifficultyDefinitions = new([.. portalDynamicDifficultyDefinitions]);
        AdventureDynamicDifficultyDefinitions = new([.. adventureDynamicDifficultyDefinitions]);
    }
}
