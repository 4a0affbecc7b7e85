namespace Corvel.Model.Ged;

/// <summary>Finds heroes and what their levels cost.</summary>
public interface ICharacterProvider
{
    int DefinitionCount { get; }

    IReadOnlyCollection<CharacterDefinition> Definitions { get; }

    IReadOnlyList<CharacterLevelDefinition> LevelDefinitions { get; }

    IReadOnlyList<string> FindDefinitionIdsWithTier(Tier tier);

    /// <summary>The heroes that are out by now, and those of the catalog, which the player has met before.</summary>
    List<CharacterDefinition> GetReleasedCharacters(long currentTime, IReadOnlyCollection<string> catalogCharacterIds);

    string GetPortraitIconPath(string characterId);

    string? GetArtAssetId(string characterId);

    /// <summary>The rarity with the highest top level, unless even that lies below the level.</summary>
    CharacterRarityDefinition? FindMaxRarityForLevel(int level);

    bool ContainsDefinition(string id);

    IReadOnlyList<ItemAmountDefinition> GetLevelUpCosts(ICharacterItem character);

    IReadOnlyList<ItemAmountDefinition> GetLevelUpCosts(int level);

    string? GetSimpleRarityIconPath(Rarity rarity);

    string? GetSmallRarityFrameIconPath(Rarity rarity);
}
