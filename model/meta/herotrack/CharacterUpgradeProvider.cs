namespace Corvel.Model.BrenmoorHero;

/// <summary>Answers from the tables of the hero track for levels above its first, and from those of heroes for all others.</summary>
public sealed class CharacterUpgradeProvider : ICharacterUpgradeProvider
{
    readonly IBrenmoorHeroModel _brenmoorHeroModel;
    readonly ICharacterUpgradeProvider _characterProvider;
    readonly IBrenmoorHeroesProvider _brenmoorHeroesProvider;

    public CharacterUpgradeProvider(
        IBrenmoorHeroModel brenmoorHeroModel,
        ICharacterUpgradeProvider characterProvider,
        IBrenmoorHeroesProvider brenmoorHeroesProvider)
    {
        brenmoorHeroModel.ThrowIfNull(nameof(brenmoorHeroModel));
        characterProvider.ThrowIfNull(nameof(characterProvider));
        brenmoorHeroesProvider.ThrowIfNull(nameof(brenmoorHeroesProvider));
        _brenmoorHeroModel = brenmoorHeroModel;
        _characterProvider = characterProvider;
        _brenmoorHeroesProvider = brenmoorHeroesProvider;
    }

    public bool IsOnBrenmoorHeroTrack => _brenmoorHeroModel.IsOnBrenmoorHeroTrack;

    public IReadOnlyCollection<CharacterRarityDefinition> RarityDefinitions => _characterProvider.RarityDefinitions;

    public bool IsBrenmoorHeroLevel(int level) => _brenmoorHeroModel.MinLevel < level;

    public CharacterDefinition GetDefinition(string id) => _characterProvider.GetDefinition(id);

    public Rarity GetMaxRarity(Tier tier) => _characterProvider.GetMaxRarity(tier);

    public Rarity GetMaxRarity(string id) => _characterProvider.GetMaxRarity(id);

    public Rarity GetStartingRarity(Tier tier) => _characterProvider.GetStartingRarity(tier);

    public CharacterTierDefinition GetTierDefinition(Tier tier) => _characterProvider.GetTierDefinition(tier);

    public CharacterRarityDefinition GetRarityDefinition(Rarity rarity) => _characterProvider.GetRarityDefinition(rarity);

    public FactionColor GetColor(string id) => _characterProvider.GetColor(id);

    public CharacterLevelDefinition? FindLevelDefinition(int level) => IsBrenmoorHeroLevel(level)
        ? _brenmoorHeroesProvider.CreateLevelDefinition(level)
        : _characterProvider.FindLevelDefinition(level);

    public IEnumerable<ItemAmountDefinition> GetCumulativeLevelUpCosts(int level, bool absoluteAmounts) =>
        IsBrenmoorHeroLevel(level)
            ? _brenmoorHeroesProvider.GetCumulativeLevelUpCosts(level, absoluteAmounts)
            : _characterProvider.GetCumulativeLevelUpCosts(level, absoluteAmounts);

    public int GetMaxLevel(Rarity rarity) =>
        IsOnBrenmoorHeroTrack ? _brenmoorHeroModel.MaxLevel : _characterProvider.GetMaxLevel(rarity);

    public FixedPoint GetTotalHealth(ICharacterItem character) => IsBrenmoorHeroLevel(character.Level)
        ? GetTotalHealth(GetDefinition(character.DefinitionId), character.Level, character.Rarity)
        : _characterProvider.GetTotalHealth(character);

    public FixedPoint GetTotalAttack(ICharacterItem character) => IsBrenmoorHeroLevel(character.Level)
        ? GetTotalAttack(GetDefinition(character.DefinitionId), character.Level, character.Rarity)
        : _characterProvider.GetTotalAttack(character);

    public FixedPoint GetTotalHealth(CharacterDefinition definition, int level, Rarity rarity) => IsBrenmoorHeroLevel(level)
        ? _brenmoorHeroesProvider.GetTotalHealth(
            definition.BaseHealth, level, rarity, GetRarityDefinition(rarity).HealthMultiplier)
        : _characterProvider.GetTotalHealth(definition, level, rarity);

    public FixedPoint GetTotalAttack(CharacterDefinition definition, int level, Rarity rarity) => IsBrenmoorHeroLevel(level)
        ? _brenmoorHeroesProvider.GetTotalAttack(
            definition.BaseAttack, level, rarity, GetRarityDefinition(rarity).AttackMultiplier)
        : _characterProvider.GetTotalAttack(definition, level, rarity);
}
