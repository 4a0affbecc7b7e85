namespace Corvel.Model.BrenmoorHero;

using Corvel.Model.Ged;
using Orlend.Sdk.Math;

/// <summary>Answers from the tables of the hero track for levels above its first, and from those of heroes for all others.</summary>
public sealed class CharacterUpgradeProvider : ICharacterUpgradeProvider
{
    readonly IBrenmoorHeroModel brenmoorHeroModel;
    readonly ICharacterUpgradeProvider characterProvider;
    readonly IBrenmoorHeroesProvider brenmoorHeroesProvider;

    public CharacterUpgradeProvider(
        IBrenmoorHeroModel brenmoorHeroModel,
        ICharacterUpgradeProvider characterProvider,
        IBrenmoorHeroesProvider brenmoorHeroesProvider)
    {
        brenmoorHeroModel.ThrowIfNull(nameof(brenmoorHeroModel));
        characterProvider.ThrowIfNull(nameof(characterProvider));
        brenmoorHeroesProvider.ThrowIfNull(nameof(brenmoorHeroesProvider));
        this.brenmoorHeroModel = brenmoorHeroModel;
        this.characterProvider = characterProvider;
        this.brenmoorHeroesProvider = brenmoorHeroesProvider;
    }

    public bool IsOnBrenmoorHeroTrack => brenmoorHeroModel.IsOnBrenmoorHeroTrack;

    public IReadOnlyCollection<CharacterRarityDefinition> RarityDefinitions => characterProvider.RarityDefinitions;

    public bool IsBrenmoorHeroLevel(int level) => brenmoorHeroModel.MinLevel < level;

    public CharacterDefinition GetDefinition(string id) => characterProvider.GetDefinition(id);

    public Rarity GetMaxRarity(Tier tier) => characterProvider.GetMaxRarity(tier);

    public Rarity GetMaxRarity(string id) => characterProvider.GetMaxRarity(id);

    public Rarity GetStartingRarity(Tier tier) => characterProvider.GetStartingRarity(tier);

    public CharacterTierDefinition GetTierDefinition(Tier tier) => characterProvider.GetTierDefinition(tier);

    public CharacterRarityDefinition GetRarityDefinition(Rarity rarity) => characterProvider.GetRarityDefinition(rarity);

    public FactionColor GetColor(string id) => characterProvider.GetColor(id);

    public CharacterLevelDefinition? FindLevelDefinition(int level) => IsBrenmoorHeroLevel(level)
        ? brenmoorHeroesProvider.CreateLevelDefinition(level)
        : characterProvider.FindLevelDefinition(level);

    public IEnumerable<ItemAmountDefinition> GetCumulativeLevelUpCosts(int level, bool absoluteAmounts) =>
        IsBrenmoorHeroLevel(level)
            ? brenmoorHeroesProvider.GetCumulativeLevelUpCosts(level, absoluteAmounts)
            : characterProvider.GetCumulativeLevelUpCosts(level, absoluteAmounts);

    public int GetMaxLevel(Rarity rarity) =>
        IsOnBrenmoorHeroTrack ? brenmoorHeroModel.MaxLevel : characterProvider.GetMaxLevel(rarity);

    public FixedPoint GetTotalHealth(ICharacterItem character) => IsBrenmoorHeroLevel(character.Level)
        ? GetTotalHealth(GetDefinition(character.DefinitionId), character.Level, character.Rarity)
        : characterProvider.GetTotalHealth(character);

    public FixedPoint GetTotalAttack(ICharacterItem character) => IsBrenmoorHeroLevel(character.Level)
        ? GetTotalAttack(GetDefinition(character.DefinitionId), character.Level, character.Rarity)
        : characterProvider.GetTotalAttack(character);

    public FixedPoint GetTotalHealth(CharacterDefinition definition, int level, Rarity rarity) => IsBrenmoorHeroLevel(level)
        ? brenmoorHeroesProvider.GetTotalHealth(
            definition.BaseHealth, level, rarity, GetRarityDefinition(rarity).HealthMultiplier)
        : characterProvider.GetTotalHealth(definition, level, rarity);

    public FixedPoint GetTotalAttack(CharacterDefinition definition, int level, Rarity rarity) => IsBrenmoorHeroLevel(level)
        ? brenmoorHeroesProvider.GetTotalAttack(
            definition.BaseAttack, level, rarity, GetRarityDefinition(rarity).AttackMultiplier)
        : characterProvider.GetTotalAttack(definition, level, rarity);
}
