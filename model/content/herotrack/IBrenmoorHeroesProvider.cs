namespace Corvel.Model.Ged;

/// <summary>Works out costs, stats and difficulty for the levels of the hero track.</summary>
public interface IBrenmoorHeroesProvider
{
    CharacterLevelDefinition CreateLevelDefinition(int level);

    /// <summary>What the step to the level costs, summed by currency.</summary>
    IEnumerable<ItemAmountDefinition> GetCumulativeLevelUpCosts(int level, bool absoluteAmounts);

    FixedPoint GetTotalHealth(FixedPoint baseHealth, int level, Rarity rarity, FixedPoint rarityMultiplier);

    FixedPoint GetTotalAttack(FixedPoint baseDamage, int level, Rarity rarity, FixedPoint rarityMultiplier);

    PortalDynamicDifficultyDefinition CreatePortalDynamicDifficultyDefinition(int rosterLevel);

    AdventureDynamicDifficultyDefinition CreateAdventureDynamicDifficultyDefinition(int rosterLevel);
}
