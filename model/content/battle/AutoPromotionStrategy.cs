namespace Corvel.Model.Ged;

/// <summary>When automatic promotion may use up a character of a rarity.</summary>
public enum AutoPromotionStrategy
{
    Ignored = 0,
    IfNoMatchingXStarUltra = 1,
    IfNoPromotableXStarUltra = 2,
    IfNoMatchingHigherRarity = 3,
    IfNoMatchingPlusOne = 4,
    Always = 5,
}
