/*
 * Checks the boss that a club fights together, from one daily reset to the next. A ClubFront holds
 * the club, its boss and a session with a clock; At moves the clock, Fight deals a member's
 * damage, and Reset asks for the next boss, which changes something only when the current one is
 * over. A reset that ends a boss moves the club's points and tier and keeps a record of the
 * result, from which members are paid when they claim. Member 1 is the session's own player.
 */
namespace Corvel.Model.Tests.Meta;

public sealed class ClubBossTests
{
    /// <summary>
    /// The boss day turns at 04:00, so the first two lie on either side of one reset and the third
    /// is one day further.
    /// </summary>
    const string Evening = "2027-01-12 18:30", NextDay = "2027-01-13 04:00", ThirdDay = "2027-01-14 04:00";

    /// <summary>
    /// A boss is active from 04:00 to 02:00 and then rests for two hours. At 18:30 that leaves 7.5
    /// active hours and 9.5 in all; at 02:30 the active time is half an hour past, hence -0.5.
    /// </summary>
    [Theory]
    [InlineData(Evening, BossTimerState.Active, 7.5, 9.5)]
    [InlineData("2027-01-12 02:30", BossTimerState.Cooldown, -.5, 1.5)]
    [InlineData("2027-01-12 04:00", BossTimerState.Active, 22, 24)]
    public void ABossStandsUntilItRestsBeforeTheDailyReset(string time, BossTimerState state, double hoursActive, double hoursInAll)
    {
        var front = new ClubFront().At(time);
        front.Reset();

        var (timer, now) = (front.Boss.BossTimer!, front.Session.Services.Time);
        Assert.Equal(
            (state, hoursActive * ClubFront.Hour, hoursInAll * ClubFront.Hour),
            (timer.CurrentState(now), timer.TimeLeft(now, BossTimerState.Active), timer.TimeLeft(now)));
    }

    [Fact]
    public void WhoFellsItLosesTheBlowsThatWereTooMany()
    {
        var front = new ClubFront(members: 3).At(Evening);
        front.Reset();
        front.Fight(3, 20_000);
        front.Fight(1, 10_000);
        // The blows came to exactly 30,000, so the boss was felled and stands again with full
        // health.
        Assert.Equal((30_000, 1), (front.Boss.Status!.Health, front.Boss.Status.TimesKilled));
        front.Fight(2, 10_000);
        Assert.Equal((20_000, 1), (front.Boss.Status!.Health, front.Boss.Status.TimesKilled));
        // Only 20,000 were left. The other 25,000 do not carry over to the revived boss, but the
        // fighter is still credited with the full 45,000.
        front.Fight(2, 45_000);

        Assert.Equal((30_000, 2), (front.Boss.Status!.Health, front.Boss.Status.TimesKilled));
        // Ordered by total damage, 55,000, 20,000 and 10,000, not by who came first.
        Assert.Equal([front.Member(2), front.Member(3), front.Member(1)], front.Boss.Participants.Select(participant => participant.PublicId));
        Assert.Equal((2, 45_000, 55_000), (front.Boss.Participants[0].BattleCount, front.Boss.Participants[0].BestDamage, front.Boss.Participants[0].TotalDamage));
        Assert.Empty(front.Log.Errors);
    }

    [Fact]
    public void WhoHasNotBegunChangesNothing()
    {
        var front = new ClubFront(members: 2).At(Evening);
        front.Reset();
        // Member 2 ends a battle without having begun one; below, the player ends a second time
        // and then tries to raise the count outside a battle. All three are logged, and only the
        // one proper fight counts.
        front.End(2, 100);
        front.Fight(1, 100);
        front.End(1, 100);
        front.Send(front.PlayerId, new IncreasePlayerBattleCountSharedCommand());

        Assert.Equal((29_900, 1), (front.Boss.Status!.Health, front.Me.BattleCount));
        // Keeps what follows the member's id. The search skips the first eight characters of the
        // id, in which members may differ; the remaining 28 and a space make 29.
        Assert.Equal(["not found in participants", "has not started battle", "has not started battle"], front.Log.Errors.Select(line => line[(line.IndexOf(front.PlayerId.ToString()[8..]) + 29)..]));
    }

    [Theory]
    [InlineData(1, 0, "A")]
    [InlineData(5, 0, "B")]
    [InlineData(6, 990, "C")]
    [InlineData(6, 989, "D")]
    [InlineData(6, 300, "D")]
    [InlineData(6, 299, "E")]
    public void AfterTheFirstFiveTheShareCounts(int rank, long damage, string grade)
    {
        var front = new ClubFront().At(Evening);
        front.Reset();
        // Ranks 1 and 5 get A and B even without damage. At rank 6 the share of 30,000 health
        // decides: 990 is 3.3 percent and gives C, 300 is 1 percent and gives D, and one point
        // less drops a grade each time.
        Assert.Equal(grade, ClubBossRewardTierOffsetAdjuster.GetAdjustedGrade(rank, front.Boss.PlayerDamagePerBossHealth(damage)).ToString());
    }

    [Theory]
    [InlineData(3, 13, "6 5 4 3 1")]
    [InlineData(8, 9, "9 9 9 8 3")]
    [InlineData(10, 13, "13 12 11 10 5")]
    public void BetterGradesArePaidAsForHigherTiers(int tier, int highest, string rewardTiers) =>
        Assert.Equal(rewardTiers, string.Join(' ', Enum.GetValues<ClubBossRankingGrade>().Select(grade =>
            ClubBossRewardTierOffsetAdjuster.GetAdjustedRewardTierForGrade(grade, tier, highest))));

    [Theory]
    [InlineData(2, 10, false, 1, 5)]
    [InlineData(2, 20, true, 3, 25)]
    [InlineData(3, 25, false, 2, 15)]
    [InlineData(1, 0, false, 1, 0)]
    public void AClubClimbsAndFallsByItsPoints(int tier, int points, bool wins, int newTier, int newPoints)
    {
        var front = new ClubFront().At(Evening);
        front.Reset();
        // Sets the starting point directly; what follows is one day won or lost. A loss takes 5
        // points in tier 2 and 10 in tier 3, and without points it takes nothing.
        front.Place(tier, points);
        front.Fight(1, wins ? 30_000 : 1);
        // Taken before the reset, because the record must name the old boss while the club already
        // has a new one.
        var before = front.Boss.Status!.Id;
        front.At(NextDay).Reset();

        Assert.Equal((newTier, newPoints, $"Hall_{newTier}"), (front.Club.BossTier, front.Club.ClubBossPoints, front.Boss.BossDefinition!.Id));
        Assert.Equal((tier, points, wins, before), (front.Club.PreviousBossRecord!.BossTier, front.Club.PreviousBossRecord.BossPoints, front.Club.PreviousBossRecord.BossDefeated, front.Club.PreviousBossRecord.BossId));
        Assert.NotEqual(before, front.Boss.Status.Id);
    }

    [Fact]
    public void ALossThatLeadsBelowTheLastTierStaysThere()
    {
        var front = new ClubFront(members: 1, (5, 10, 5), (20, 10, 5)).At(Evening);
        front.Reset();
        // Nobody fought, which counts as a loss, but neither the tier nor the points fall below
        // their lowest value.
        front.At(NextDay).Reset();
        Assert.Equal((1, 0, "Hall_1"), (front.Club.BossTier, front.Club.ClubBossPoints, front.Boss.BossDefinition!.Id));
    }

    [Fact]
    public void NobodyLosesToABossThatHasOnlyRested()
    {
        var front = new ClubFront().At(Evening);
        front.Reset();
        front.Place(3, 25);
        // A whole day was missed, yet only the one boss that had stood is counted as lost: 25
        // points become 15. The new boss arrives while it should rest.
        front.At("2027-01-14 02:30").Reset();
        Assert.Equal((2, 15), (front.Club.BossTier, front.Club.ClubBossPoints));
        var last = front.Club.PreviousBossRecord!.BossId;
        // That boss was never active, so replacing it costs no points and leaves the earlier
        // record in place.
        front.At(ThirdDay).Reset();

        Assert.Equal((2, 15, "Hall_2", last), (front.Club.BossTier, front.Club.ClubBossPoints, front.Boss.BossDefinition!.Id, front.Club.PreviousBossRecord.BossId));
        Assert.Equal(BossTimerState.Active, front.Boss.BossTimer!.CurrentState(front.Session.Services.Time));
    }

    [Fact]
    public void OfTwoWhoCallTheNextBossOneIsHeard()
    {
        var front = new ClubFront().At(Evening);
        front.Reset();
        front.Fight(1, 30_000);
        front.At("2027-01-14 02:30").Reset(); // after a day without anybody, and while the next one rests
        var (boss, record) = (front.Boss.Status!.Id, front.Club.PreviousBossRecord!.BossId);
        // A second call that still carries the state from before the first reset. Were it heard,
        // the win would be counted twice and the points would pass 10.
        front.Do(new ResetClubBossCommand(front.Session.Player, 1, 0, bossIsDefeated: true));
        front.Reset();

        Assert.Equal((boss, record, 10), (front.Boss.Status!.Id, front.Club.PreviousBossRecord.BossId, front.Club.ClubBossPoints));
    }

    [Fact]
    public void ABossThatWasFelledStaysUntilItsDayIsOver()
    {
        var front = new ClubFront().At(Evening);
        front.Reset();
        front.Fight(1, 30_000);
        // On the same evening a reset finds the day not over, so there is no record yet and
        // nothing to claim.
        front.Reset();
        Claim(front);

        Assert.Equal((null, 0, 1), (front.Club.PreviousBossRecord, Gems(front), front.Boss.Status!.TimesKilled));
    }

    /// <summary>Whoever fought it meanwhile is paid; otherwise it only gets today's hours.</summary>
    [Theory]
    [InlineData(true, 2, 20)]
    [InlineData(false, 2, 10)]
    public void AClockThatRanAheadIsForgotten(bool isFought, int newTier, int newPoints)
    {
        var front = new ClubFront().At("2028-03-01 12:00");
        front.Reset();
        front.Place(2, 10);
        if (isFought) front.Fight(1, 30_000);
        // The clock goes back by more than a year. A fought boss is closed and its win counted, 10
        // points becoming 20; an unfought one stays without a record.
        front.At(Evening).Reset();
        front.Fight(1, 100);

        Assert.Equal((newTier, newPoints, isFought), (front.Club.BossTier, front.Club.ClubBossPoints, front.Club.PreviousBossRecord is not null));
        // The token runs for the 9.5 hours until 04:00 and not until the day in 2028.
        Assert.Equal((29_900, "09:30"), (front.Boss.Status!.Health, front.Session.Player.ClubBossBattleToken!.PrintTimeLeft(front.Session.Services.Time)));
        Assert.Empty(front.Log.Errors);
    }

    [Fact]
    public void EverybodyIsPaidOnceForEachBoss()
    {
        var front = new ClubFront().At(Evening);
        front.Reset();
        front.Fight(1, 30_000);
        front.At(NextDay).Reset();
        front.Fight(1, 10); // the pay for the first still waits
        front.Restart();

        Claim(front);
        // Claiming again must add nothing.
        Claim(front);
        Assert.Equal(104, Gems(front)); // rank A in tier 1

        front.At(ThirdDay).Reset();
        Claim(front);
        Assert.Equal(104 + 5, Gems(front)); // tier 2 stayed
    }

    [Fact]
    public void NobodyIsPaidWhoLeftOrClaimsForAnother()
    {
        var front = new ClubFront(members: 3).At(Evening);
        front.Reset();
        front.Fight(2, 100);
        front.Fight(3, 200);
        // Member 3 leaves after doing the most damage. He gets no reward, but his 200 still hold
        // first place, so member 2 stays second.
        front.Send(front.Member(3), new LeaveGroupSharedCommand(0));
        front.At(NextDay).Reset();
        // The player claims in the name of member 2, whose reward must remain untouched.
        front.Send(front.PlayerId, new ClaimClubBossRewardsSharedCommand(front.Session.Player.ToRef(), front.Member(2)));

        Assert.Equal([false, true], front.Club.Members.Select(member => member.BossReward is not null));
        Assert.Equal(2, front.Club.GetMember(front.Member(2)).BossReward!.DamageRanking);
    }

    [Fact]
    public void TheBattleBeginsWithWhatTheClubHasLeft()
    {
        var front = new ClubFront(members: 2).At(Evening);
        front.Reset();
        front.Fight(2, 12_000);
        front.Start();

        var mission = front.Session.Player.CurrentMission;
        var foe = mission.EnemyGridState!.ModelInfo.Single();
        Assert.Equal(("ClubBoss-ClubBoss_1", GameplayMode.ClubBoss, true), (mission.Id, mission.GameplayMode, mission.EnemyGridState.Fits(mission.BattleLevelDefinition!)));
        // The foe enters with 30,000 - 12,000 = 18,000, the health the club has left it, not with
        // its full health.
        Assert.Equal((18_000, 3, 2), ((long)foe.CurrentHealth, foe.EntityDefinitionRow, foe.EntityDefinitionColumn));
        // Starting alone does not raise the battle count.
        Assert.Equal((true, 0), (front.Me.IsInBattle, front.Me.BattleCount));
    }

    /// <summary>Whoever changes clubs has fought for today.</summary>
    [Fact]
    public void ATokenHoldsUntilItsBossIsOver()
    {
        var front = new ClubFront().At(Evening);
        front.Reset();
        front.Start();
        var club = front.Session.Player.ClubId;
        front.Restart();
        var token = front.Session.Player.ClubBossBattleToken!;
        Assert.Equal((club, "09:30"), (token.ClubId, token.PrintTimeLeft(front.Session.Services.Time)));

        // The player moves to another club on the same day. Starting again leaves the old club's
        // token in place; only after the next reset does a start issue one for the new club.
        front.Session.Player.ClubId = Guid.NewGuid();
        front.Start();
        Assert.Equal(club, front.Session.Player.ClubBossBattleToken!.ClubId);
        front.At(NextDay).Reset();
        front.Start();
        Assert.Equal(front.Session.Player.ClubId, front.Session.Player.ClubBossBattleToken!.ClubId);
    }

    static void Claim(ClubFront front) => front.Do(new ClaimClubBossRewardsCommand(front.Session.Player));

    static long Gems(ClubFront front) => front.Session.Inventory.GetAmountWithDefinitionId("Gem");
}
