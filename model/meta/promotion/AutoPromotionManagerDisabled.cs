/*
 * Answers as an IAutoPromotionManager with empty results, so callers need no check of their own.
 */
namespace Corvel.Model.Characters.Promotion;

/// <summary>Plans nothing, while the feature is off.</summary>
public sealed class AutoPromotionManagerDisabled : IAutoPromotionManager
{
    /// <summary>
    /// False also ends loops that repeat rounds until nothing is planned; the queue stays
    /// untouched.
    /// </summary>
    public bool TryAddPromotionsForGroup(IReadOnlyCollection<PromotionParticipant> source, Queue<IRarityUpStep> promotions) => false;

    public bool TryCreatePromotions(out Queue<IRarityUpStep> promotions, Func<ICharacterItem, bool> characterFilter)
    {
        promotions = [];
        return false;
    }

    public IEnumerable<List<PromotionParticipant>> CreatePromotionGroupsFromInventory(
        Func<ICharacterItem, bool> characterFilter) => [];
}
