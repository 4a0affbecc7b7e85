/*
 * Checks when a battle pass has rewards to claim and when it counts as completed. Claims and the
 * premium unlock are stored in the progress model under the pass id Spring, while the inventory's
 * 150 Gold decides which milestones are reached. Pass builds the same two milestones for both
 * tests.
 */
namespace Corvel.Model.Tests.Content;

public sealed class BattlepassTests
{
    readonly BattlepassModel progress = new();
    readonly InventoryItemCollection inventory =
        InventoryParser.CreateLocalOnlyInventoryFromString("Currency{Gold(150)}", new FakeContent(), null);

    /// <summary>
    /// With 150 Gold, M1 at 100 is reached and M2 at 200 is not. Once M1's free reward is claimed,
    /// its premium reward waits only if premium is unlocked. The end date itself, 5000, already
    /// counts as over.
    /// </summary>
    [Theory]
    [InlineData("", false, 10, true)]
    [InlineData("M1.Reward.Free", false, 10, false)]
    [InlineData("M1.Reward.Free", true, 10, true)]
    [InlineData("M1.Reward.Free M1.Reward.Premium", true, 10, false)] // the next milestone is out of reach
    [InlineData("", true, 5000, false)] // the pass is over
    public void RewardsWaitAtTheMilestonesThatWereReached(string claimedRewards, bool premiumUnlocked, long time, bool waits)
    {
        Claim(claimedRewards.Split(' '));
        progress.SetPremiumRewardUnlocked("Spring", premiumUnlocked);

        Assert.Equal(waits, Pass().HasClaimableRewards(progress, new FakeAvailability(), inventory, time));
    }

    [Fact]
    public void APassIsDoneWhenEverythingWasClaimed()
    {
        Claim("M1.Reward.Free", "M1.Reward.Premium");
        Assert.False(Pass().IsCompleted(progress));
        // M2 has no premium reward, so its free one is the last claim that completion needs.
        Claim("M2.Reward.Free");
        Assert.True(Pass().IsCompleted(progress));
    }

    void Claim(params string[] rewards)
    {
        foreach (var reward in rewards)
            progress.MarkCollectionAsClaimed("Spring", reward);
    }

    static BattlepassData Pass()
    {
        BattlepassMilestoneDefinition[] milestones =
        [
            new() { Id = "M1", RequiredCurrencyAmount = 100, FreeRewardText = "Currency{A(1)}", PremiumRewardText = "Currency{B(1)}" },
            new() { Id = "M2", RequiredCurrencyAmount = 200, FreeRewardText = "Currency{A(1)}" },
        ];
        // These milestones are built by hand, so their rewards have to be initialised by hand too,
        // before the pass receives them.
        foreach (var milestone in milestones)
            milestone.InitializeRewards();
        return new(new() { Id = "Spring", CurrencyToFollow = "Gold", EndDate = 5000 }, milestones);
    }
}
