namespace Corvel.Model.Shop;

/// <summary>What rules and screens ask about battle passes.</summary>
public static class BattlepassHelper
{
    /// <summary>Whether the player has claimed everything that the milestone offers.</summary>
    public static bool IsMilestoneCompleted(
        IBattlepassModel model, string battlepassId, BattlepassMilestoneDefinition milestone)
    {
        return IsDone(milestone.FreeReward) && IsDone(milestone.PremiumReward);

        bool IsDone(BattlepassMilestoneRewardData reward) =>
            reward.IsEmpty || model.IsMilestoneRewardClaimed(battlepassId, reward.CollectionId);
    }
}
