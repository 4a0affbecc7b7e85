namespace Corvel.UI.Battlepass;

/// <summary>A point on the path with something on each side.</summary>
/// <param name="isNext">It is the first that has not been reached.</param>
public sealed class BattlepassMilestoneViewModel(
    BattlepassMilestoneDefinition milestone, BattlepassDefinition pass, IBattlepassMilestoneDataProvider way, bool isNext, PlayerModel player, IContentManager content) : IViewModel
{
    public BattlepassMilestoneDefinition Definition => milestone;

    /// <summary>None where nothing lies on that side.</summary>
    public BattlepassMilestoneRewardViewModel? FreeRewards { get; } = milestone.FreeReward.IsEmpty ? null : new(milestone, milestone.FreeReward, pass, player, content);

    public BattlepassMilestoneRewardViewModel? PremiumRewards { get; } = milestone.PremiumReward.IsEmpty ? null : new(milestone, milestone.PremiumReward, pass, player, content);

    public bool HasFreeRewards => FreeRewards is not null;

    public bool HasPremiumRewards => PremiumRewards is not null;

    public IEnumerable<BattlepassMilestoneRewardViewModel> Rewards => new[] { FreeRewards, PremiumRewards }.OfType<BattlepassMilestoneRewardViewModel>();

    /// <summary>A picture stands where nothing lies.</summary>
    public bool ShouldShowMilestoneArt => !string.IsNullOrEmpty(milestone.MilestoneArtAssetAddress);

    public string? MilestoneArt => milestone.MilestoneArtAssetAddress;

    /// <summary>Whose picture it is; empty where the way does not lead through the story.</summary>
    public string ChapterNameKey => pass.MilestoneDataType == BattlepassMilestoneDataType.ChapterProgress ? $"StoryChapter.Name.{milestone.RequiredCurrencyAmount}" : "";

    public int MilestoneDisplayNumber => way.GetMilestoneDisplayNumber(milestone);

    public bool IsMilestoneReached => BattlepassHelper.IsMilestoneReached(player.MainInventory, pass, milestone.RequiredCurrencyAmount);

    /// <summary>What lies ahead is still in the dark.</summary>
    public float ArtOpacity => IsMilestoneReached ? 1 : .35f;

    public string MilestonePath => $"interface/Milestone-{(IsMilestoneReached ? "Reached" : isNext ? "Next" : "Far")}";
}
