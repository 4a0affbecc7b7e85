namespace Corvel.Model.Ged;

/// <summary>The ranges of levels of which the hero track consists.</summary>
public interface IBrenmoorHeroesDataContainer
{
    IReadOnlyList<BrenmoorHeroesCharacterLevelDefinition> CharacterLevelDefinitions { get; }

    IReadOnlyList<BrenmoorHeroesPortalDynamicDifficultyDefinition> PortalDynamicDifficultyDefinitions { get; }

    IReadOnlyList<BrenmoorHeroesAdventureDynamicDifficultyDefinition> AdventureDynamicDifficultyDefinitions { get; }
}
