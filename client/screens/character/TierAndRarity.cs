namespace Corvel.UI.Character;

/// <summary>What the stars of a character follow from.</summary>
public readonly record struct TierAndRarity(Rarity Rarity, Tier Tier) : IViewModel;
