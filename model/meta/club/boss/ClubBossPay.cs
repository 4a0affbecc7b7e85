namespace Corvel.Model.Club;

/// <summary>Looks up what the members of a club earn with their boss.</summary>
public static class ClubBossPay
{
    /// <summary>The pay of somebody with that grade for a boss of that tier, as an item text.</summary>
    public static string GetClubBossPay(
        this GameDataContainer gameData, ClubBossRankingGrade grade, int bossTier, bool bossDefeated)
    {
        var maxTier = gameData.ClubBossRewardDefinitions.Max(reward => reward.RewardTier);
        var tier = ClubBossRewardTierOffsetAdjuster.GetAdjustedRewardTierForGrade(grade, bossTier, maxTier);
        var definition = gameData.ClubBossRewardDefinitions.First(reward => reward.RewardTier == tier);
        return (bossDefeated ? definition.RewardWin : definition.RewardLoss)!;
    }
}
