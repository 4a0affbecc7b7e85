namespace Corvel.Model.Seed;

/// <summary>Kinds of random rewards, each with draws of its own.</summary>
public enum SeedCategoryType
{
    GenericRewards = 0,
    PortalRewards = 1,
    RadioRewards = 2,
    BasicResourceGeneratorRewards = 3,
    ShopRewards = 4,
    ShopRewardsDaily = 5,
    ShopRewardsWeekly = 6,
    ShopRewardsMonthly = 7,
}
