namespace Corvel.UI.Battlepass;

/// <summary>What lies on one side of a milestone.</summary>
public sealed class BattlepassMilestoneRewardViewModel(
    BattlepassMilestoneDefinition milestone, BattlepassMilestoneRewardData reward, BattlepassDefinition pass, PlayerModel player, IContentManager content) : IViewModel
{
    public BattlepassMilestoneDefinition MilestoneDefinition => milestone;

    public BattlepassMilestoneRewardType RewardType => reward.RewardType;

    public IReadOnlyList<ItemAmountDefinition> Items => reward.Rewards;

    /// <summary>There is room for one thing.</summary>
    public ItemAmountDefinition Item => Items[0];

    public long Amount => Item.ItemAmount;

    public string IconPath => content.GetItemIconPath(Item.DefinitionId, Item.ItemType)!;

    public bool IsPremiumRewardsUnlocked => player.BattlepassModel.IsPremiumRewardUnlocked(pass.Id);

    public bool IsClaimable =>
        BattlepassHelper.IsMilestoneRewardClaimable(pass, reward, player.BattlepassModel, player.MainInventory, milestone.RequiredCurrencyAmount);

    public RewardState RewardState =>
        IsClaimable ? RewardState.Claimable
        : player.BattlepassModel.IsMilestoneRewardClaimed(pass.Id, reward.CollectionId) ? RewardState.Claimed
        : RewardState.Locked;

    public bool IsClaimed => RewardState == RewardState.Claimed;

    /// <summary>It is not the way there that is missing, but the days in a row.</summary>
    public bool IsBehindLock => RewardType == BattlepassMilestoneRewardType.Premium && !IsPremiumRewardsUnlocked && !IsClaimed;
}
