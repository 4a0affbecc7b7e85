namespace Corvel.Model.Tests.Content;

public sealed class BattlepassTests : IBattlepassModel
{
    readonly HashSet<string> claimed = [];
    readonly InventoryItemCollection inventory =
        InventoryParser.CreateLocalOnlyInventoryFromString("Currency{Gold(150)}", new FakeContent(), null);
    bool premium;

    [Theory]
    [InlineData("", false, 10, true)]
    [InlineData("M1.Reward.Free", false, 10, false)]
    [InlineData("M1.Reward.Free", true, 10, true)]
    [InlineData("M1.Reward.Free M1.Reward.Premium", true, 10, false)] // the next milestone is out of reach
    [InlineData("", true, 5000, false)] // the pass is over
    public void RewardsWaitAtTheMilestonesThatWereReached(string claimedRewards, bool premiumUnlocked, long time, bool waits)
    {
        claimed.UnionWith(claimedRewards.Split(' '));
        premium = premiumUnlocked;

        Assert.Equal(waits, Pass().HasClaimableRewards(this, new FakeAvailability(), inventory, time));
    }

    [Fact]
    public void APassIsDoneWhenEverythingWasClaimed()
    {
        claimed.UnionWith(["M1.Reward.Free", "M1.Reward.Premium"]);
        Assert.False(Pass().IsCompleted(this));
        claimed.Add("M2.Reward.Free");
        Assert.True(Pass().IsCompleted(this));
    }

    static BattlepassData Pass()
    {
        BattlepassMilestoneDefinition[] milestones =
        [
            new() { Id = "M1", RequiredCurrencyAmount = 100, FreeRewardText = "Currency{A(1)}", PremiumRewardText = "Currency{B(1)}" },
            new() { Id = "M2", RequiredCurrencyAmount = 200, FreeRewardText = "Currency{A(1)}" },
        ];
        foreach (var milestone in milestones)
            milestone.InitializeRewards();
        return new(new() { Id = "Spring", CurrencyToFollow = "Gold", EndDate = 5000 }, milestones);
    }

    bool IBattlepassModel.IsMilestoneRewardClaimed(string battlePassId, string rewardCollectionId) =>
        battlePassId == "Spring" && claimed.Contains(rewardCollectionId);

    bool IBattlepassModel.IsPremiumRewardUnlocked(string battlepassId) => premium;

    long IBattlepassModel.GetResetTimestamp(string battlepassId) => throw new NotSupportedException();

    long IBattlepassModel.GetRegularityStartTimestamp(string battlepassId, long start) => throw new NotSupportedException();

    void IBattlepassModel.MarkCollectionAsClaimed(string battlepassId, string rewardCollectionId) => throw new NotSupportedException();

    void IBattlepassModel.ResetBattlepass(string battlepassId, long resetTime) => throw new NotSupportedException();

    void IBattlepassModel.SetResetTimestamp(string battlepassId, long timestamp) => throw new NotSupportedException();

    void IBattlepassModel.SetRegularityStartTimestamp(string battlepassId, long start) => throw new NotSupportedException();

    void IBattlepassModel.SetPremiumRewardUnlocked(string battlepassId, bool newValue) => throw new NotSupportedException();

    bool IBattlepassModel.ContainsBattlepassData(string battlepassId) => throw new NotSupportedException();

    void IBattlepassModel.ClearBattlepassData(string battlepassId) => throw new NotSupportedException();
}
