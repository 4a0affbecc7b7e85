namespace Corvel.UI.Battlepass;

/// <summary>A point on the path with something on each side.</summary>
/// <param name="isNext">It is the first that has not been reached.</param>
public sealed class BattlepassMilestoneViewModel(
    BattlepassMilestoneDefinition milestone, BattlepassDefinition pass, IBattlepassMilestoneDataProvider way, bool isNext, PlayerModel player, IContentManager content) : IViewModel
{
    public BattlepassMilestoneDefinition Definition => milestone;

    public BattlepassMilestoneRewardViewModel FreeRewards { get; } = new(milestone, milestone.FreeReward, pass, player, content);

    public BattlepassMilestoneRewardViewModel PremiumRewards { get; } = new(milestone, milestone.PremiumReward, pass, player, content);

    public IEnumerable<BattlepassMilestoneRewardViewModel> Rewards => [FreeRewards, PremiumRewards];

    public int MilestoneDisplayNumber => way.GetMilestoneDisplayNumber(milestone);

    public bool IsMilestoneReached => BattlepassHelper.IsMilestoneReached(player.MainInventory, pass, milestone.RequiredCurrencyAmount);

    public string MilestonePath => $"interface/Milestone-{(IsMilestoneReached ? "Reached" : isNext ? "Next" : "Far")}";
}
