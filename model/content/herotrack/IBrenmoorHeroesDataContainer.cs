namespace Corvel.Model.Ged;

/// <summary>The ranges of levels of which the hero track consists.</summary>
public interface IBrenmoorHeroesDataContainer
{
    ContentTable<BrenmoorHeroesCharacterLevelDefinition> CharacterLevelDefinitions { get; }

    ContentTable<BrenmoorHeroesPortalDynamicDifficultyDefinition> PortalDynamicDifficultyDefinitions { get; }

    ContentTable<BrenmoorHeroesAdventureDynamicDifficultyDefinition> AdventureDynamicDifficultyDefinitions { get; }
}
