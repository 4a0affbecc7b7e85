/*
 * Gives the player one reward of a battle pass milestone and records it as claimed. Execute finds
 * the milestone by id, the pass through the milestone and the reward by the requested type. It
 * then runs all its checks, each of which throws, before it touches the inventory or the model, so
 * a refused claim changes nothing.
 */
namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>The player takes one of the two rewards of a milestone.</summary>
public sealed class ClaimBattlepassMilestoneRewardCommand(
    IBattlepassModel battlepassModel, InventoryItemCollection inventory, IAvailabilityResolverModel availabilityResolver,
    string milestoneId, BattlepassMilestoneRewardType rewardType) : ModelCommand
{
    [JsonProperty] ModelRef<IBattlepassModel>? _battlepassModel = battlepassModel?.ToRef();
    [JsonProperty] ModelRef<InventoryItemCollection>? _inventory = inventory?.ToRef();
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _availabilityResolver = availabilityResolver?.ToRef();
    [JsonProperty] string _milestoneId = milestoneId;
    [JsonProperty] BattlepassMilestoneRewardType _rewardType = rewardType;

    public ClaimBattlepassMilestoneRewardCommand() : this(null!, null!, null!, "", default) { }

    public override void Execute(ModelCommandContext context)
    {
        var (model, inventory, shopData) = (_battlepassModel.GetRequired(), _inventory.GetRequired(), context.GetShopData());
        var milestone = shopData.GetBattlepassMilestoneDefinition(_milestoneId);
        // The pass is taken from the milestone, so the command needs no pass id that could
        // disagree with it.
        var pass = shopData.GetBattlepass(milestone.BattlepassDefinitionId).Definition;
        // Any type other than Free picks the premium reward.
        var reward = _rewardType == BattlepassMilestoneRewardType.Free ? milestone.FreeReward : milestone.PremiumReward;
        if (!_availabilityResolver.GetRequired().IsDefinitionAvailable(pass, context.Time))
            throw new InvalidOperationException($"Tried to open Milestone {_milestoneId} but Battlepass {pass.Id} isn't available.");
        if (!BattlepassHelper.IsMilestoneReached(inventory, pass, milestone.RequiredCurrencyAmount))
            throw new InvalidOperationException($"Trying to claim milestone with id: {_milestoneId} that hasn't been reached yet.");
        if (reward.IsEmpty)
            throw new InvalidOperationException($"Tried to claim reward of type {_rewardType} but milestone {_milestoneId} doesn't have it.");
        // The lock depends on the type that the reward itself carries, as in
        // BattlepassHelper.IsMilestoneRewardClaimable, and not on the requested type.
        if (reward.RewardType != BattlepassMilestoneRewardType.Free && !model.IsPremiumRewardUnlocked(pass.Id))
            throw new InvalidOperationException(
                $"Tried to claim reward of type {_rewardType} in milestone {_milestoneId} but premium rewards aren't unlocked.");
        // Relies on the mark set at the end of Execute: a second claim of the same collection
        // stops here.
        if (model.IsMilestoneRewardClaimed(pass.Id, reward.CollectionId))
            throw new InvalidOperationException($"Tried to claim reward of type {_rewardType} in milestone {_milestoneId} but it is already claimed.");

        // The claim is marked only after the items are received, so an exception while they are
        // created leaves the reward unclaimed.
        inventory.Receive(InventoryParser.CreateInventoryFromDefinitions(reward.Rewards, context.ContentManager, context.ModelService));
        model.MarkCollectionAsClaimed(pass.Id, reward.CollectionId);
    }
}
