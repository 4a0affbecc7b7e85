namespace Corvel.Model.Club;

/// <summary>What somebody is paid who did so much to a boss of a certain tier.</summary>
public static class ClubBossRewardTierOffsetAdjuster
{
    /// <summary>The last place that is graded by rank alone.</summary>
    public const int LastRankOfGradeB = 5;

    public const float ShareOfGradeC = 0.033f;
    public const float ShareOfGradeD = 0.01f;

    const int LossOfGradeE = 5;

    /// <param name="damagePerBossHealth">The member's whole damage, as a share of the boss's full health.</param>
    public static ClubBossRankingGrade GetAdjustedGrade(int playerRank, FixedPoint damagePerBossHealth) => playerRank switch
    {
        1 => ClubBossRankingGrade.A,
        <= LastRankOfGradeB => ClubBossRankingGrade.B,
        _ when damagePerBossHealth >= new FixedPoint(ShareOfGradeC) => ClubBossRankingGrade.C,
        _ when damagePerBossHealth >= new FixedPoint(ShareOfGradeD) => ClubBossRankingGrade.D,
        _ => ClubBossRankingGrade.E,
    };

    public static int GetAdjustedRewardTierForGrade(ClubBossRankingGrade grade, int bossTier, int maxTier) => grade switch
    {
        ClubBossRankingGrade.A => System.Math.Min(bossTier + 3, maxTier),
        ClubBossRankingGrade.B => System.Math.Min(bossTier + 2, maxTier),
        ClubBossRankingGrade.C => System.Math.Min(bossTier + 1, maxTier),
        ClubBossRankingGrade.D => System.Math.Min(bossTier, maxTier),
        _ => System.Math.Max(bossTier - LossOfGradeE, 1),
    };
}
