/*
 * Supplies the text of what each grade demands, for the popup that ClubBossViewController opens as
 * ClubBossRankingInfo. The limits for B, C and D come from ClubBossRewardTierOffsetAdjuster, which
 * also grades the participants.
 */
namespace Corvel.UI.Club;

/// <summary>What one has to do for each rank.</summary>
public sealed class ClubBossRankingInfoPopupViewModel(ILocalizationProvider localizationProvider) : IViewModel
{
    public string RankARequirements => localizationProvider.Get("ClubBoss.Information.RankA.Requirements");

    public string RankBRequirements => localizationProvider.Get(
        "ClubBoss.Information.Rank.RequirementMinPosition", ClubBossRewardTierOffsetAdjuster.LastRankOfGradeB);

    /// <summary>
    /// C and D share one text and differ only in the share put into it.
    /// </summary>
    public string RankCRequirements => localizationProvider.Get(
        "ClubBoss.Information.Rank.RequirementMinPercentageDamage", ClubBossRewardTierOffsetAdjuster.ShareOfGradeC);

    public string RankDRequirements => localizationProvider.Get(
        "ClubBoss.Information.Rank.RequirementMinPercentageDamage", ClubBossRewardTierOffsetAdjuster.ShareOfGradeD);

    public string RankERequirements => localizationProvider.Get("ClubBoss.Information.RankE.Requirements");
}
