namespace Corvel.Model.Characters.Promotion;

/// <summary>Plans promotions for the whole roster.</summary>
public interface IAutoPromotionManager
{
    /// <summary>Plans one round among copies of one character; true when there was anything to plan.</summary>
    bool TryAddPromotionsForGroup(IReadOnlyCollection<PromotionParticipant> source, Queue<IRarityUpStep> promotions);

    bool TryCreatePromotions(out Queue<IRarityUpStep> promotions, Func<ICharacterItem, bool> characterFilter);

    /// <summary>The copies of each character.</summary>
    IEnumerable<List<PromotionParticipant>> CreatePromotionGroupsFromInventory(Func<ICharacterItem, bool> characterFilter);
}
