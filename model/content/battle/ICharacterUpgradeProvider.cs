namespace Corvel.Model.Ged;

/// <summary>Knows how far heroes can grow and how strong they are on the way.</summary>
public interface ICharacterUpgradeProvider
{
    IReadOnlyCollection<CharacterRarityDefinition> RarityDefinitions { get; }

    CharacterDefinition GetDefinition(string id);

    Rarity GetMaxRarity(Tier tier);

    Rarity GetMaxRarity(string id);

    CharacterTierDefinition GetTierDefinition(Tier tier);

    CharacterRarityDefinition GetRarityDefinition(Rarity rarity);

    CharacterLevelDefinition? FindLevelDefinition(int level);

    /// <summary>What all levels up to the given one cost together, one entry for each item.</summary>
    IEnumerable<ItemAmountDefinition> GetCumulativeLevelUpCosts(int level, bool absoluteAmounts);

    Rarity GetStartingRarity(Tier tier);

    FactionColor GetColor(string id);

    int GetMaxLevel(Rarity rarity);

    FixedPoint GetTotalHealth(ICharacterItem character);

    FixedPoint GetTotalAttack(ICharacterItem character);

    FixedPoint GetTotalHealth(CharacterDefinition definition, int level, Rarity rarity);

    FixedPoint GetTotalAttack(CharacterDefinition definition, int level, Rarity rarity);
}
