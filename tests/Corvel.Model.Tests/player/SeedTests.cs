namespace Corvel.Model.Tests.Player;

public sealed class SeedTests
{
    readonly SeedModel seeds = new(1_700_000_000_000);

    [Fact]
    public void RewardsStayTheSameUntilTheyAreClaimed()
    {
        Assert.Equal("47 72 85", Draw(SeedCategoryType.GenericRewards, "Default"));
        Assert.Equal("47 72 85", Draw(SeedCategoryType.GenericRewards, "Default"));

        seeds.IncrementSeed(SeedCategoryType.GenericRewards, "Default");

        Assert.Equal("75 15 74", Draw(SeedCategoryType.GenericRewards, "Default"));
    }

    [Fact]
    public void ANewDayBringsOtherRewardsForEveryDailyProductAndNoOther()
    {
        var before = (Draw(SeedCategoryType.ShopRewardsDaily, "Cake"), Draw(SeedCategoryType.ShopRewardsDaily, "Bun"));
        var weekly = Draw(SeedCategoryType.ShopRewardsWeekly, "Cake");

        seeds.IncrementCategorySeed(SeedCategoryType.ShopRewardsDaily);

        Assert.NotEqual(before.Item1, Draw(SeedCategoryType.ShopRewardsDaily, "Cake"));
        Assert.NotEqual(before.Item2, Draw(SeedCategoryType.ShopRewardsDaily, "Bun"));
        Assert.Equal(weekly, Draw(SeedCategoryType.ShopRewardsWeekly, "Cake"));
    }

    [Fact]
    public void SeenItemsAreForgottenOnlyAfterTheirTime()
    {
        var seen = new SeenItemsModel
        {
            Items = [new() { Id = "Old", ExpirationDate = 999 }, new() { Id = "Now", ExpirationDate = 1000 }, new() { Id = "Always" }],
        };

        seen.Cleanup(1000);

        Assert.Equal(["Now", "Always"], seen.Items.Select(item => item.Id));
        Assert.False(seen.Claim("Now", SeenItemType.Event));
        Assert.True(seen.Claim("Now", SeenItemType.News));
        Assert.True(seen.IsClaimed("Now", SeenItemType.News));
    }

    string Draw(SeedCategoryType category, string id)
    {
        var random = seeds.GenerateRandom(category, id);
        return $"{random.Next(100)} {random.Next(100)} {random.Next(100)}";
    }
}
