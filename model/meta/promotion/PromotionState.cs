namespace Corvel.Model.Characters.Promotion;

/// <summary>What a plan intends with a character.</summary>
public enum PromotionState
{
    Free = 0,
    UsedAsPayment = 1,
    PendingPromotion = 2,

    /// <summary>Cannot rise any further, but can still be used up for others.</summary>
    MaxedOnCurrentTier = 3,
}
