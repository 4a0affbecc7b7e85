/*
 * Answers questions about promotions by asking the data service or by planning on participants and
 * discarding the plan.
 */
namespace Corvel.Model.Characters.Promotion;

public sealed class PromotionQueryService(IRarityUpDataService data, IAutoPromotionManager autoPromotionManager)
    : IPromotionQueryService
{
    public bool IsAlreadyMaxPromoted(string definitionId) =>
        data.GetCharactersByDefinitionId(definitionId).Any(data.IsMaxRarity);

    public bool CouldBeMaxPromoted(string definitionId)
    {
        var group = data.GetCharactersByDefinitionId(definitionId).ToValidatedPromotionGroup(definitionId).ToList();
        var plan = new Queue<IRarityUpStep>();
        while (autoPromotionManager.TryAddPromotionsForGroup(group, plan))
        {
            // The steps hold the same participants that the round has just raised, so their state
            // shows whether one reached the top. A copy that is at the top without any planned
            // step does not count here.
            if (plan.Any(step => step.ParticipantToPromote.State == PromotionState.MaxedOnCurrentTier)) return true;
        }
        return false;
    }

    public bool CanAutoPromote(Func<ICharacterItem, bool> usingCharacterFilter) =>
        autoPromotionManager.CreatePromotionGroupsFromInventory(usingCharacterFilter)
            .Any(group => autoPromotionManager.TryAddPromotionsForGroup(group, []));
}
