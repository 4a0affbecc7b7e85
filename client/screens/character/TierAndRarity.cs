namespace Corvel.UI.Character;

using Corvel.Model;
using Corvel.Model.Ged;

/// <summary>What the stars of a character follow from.</summary>
public readonly record struct TierAndRarity(Rarity Rarity, Tier Tier) : IViewModel;
