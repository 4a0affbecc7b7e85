namespace Corvel.UI.Character;

/// <summary>What somebody can become, whether the player has met them or not.</summary>
public sealed class CharacterPreviewViewModel(
    CharacterDefinition definition, ICharacterUpgradeProvider upgradeProvider, IReadOnlyList<AbilityUnlockViewModel> abilities, bool hasBeenCollected) : IViewModel
{
    public CharacterDefinition CharacterDefinition { get; } = definition;

    public Rarity CharacterMaxRarity { get; } = upgradeProvider.GetMaxRarity(definition.Tier);

    public TierAndRarity Stars => new(CharacterMaxRarity, CharacterDefinition.Tier);

    public int CharacterMaxLevel => upgradeProvider.GetMaxLevel(CharacterMaxRarity);

    public FixedPoint MaxHealth => upgradeProvider.GetTotalHealth(CharacterDefinition, CharacterMaxLevel, CharacterMaxRarity);

    public FixedPoint MaxAttack => upgradeProvider.GetTotalAttack(CharacterDefinition, CharacterMaxLevel, CharacterMaxRarity);

    public FixedPoint MaxPower => InventoryItem.GetCharacterPower(MaxAttack, MaxHealth);

    public IReadOnlyList<AbilityUnlockViewModel> Abilities { get; } = abilities;

    public bool HasBeenCollected { get; } = hasBeenCollected;
}
