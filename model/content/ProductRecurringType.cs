namespace Corvel.Model.Ged;

/// <summary>How often something starts over for the player.</summary>
public enum ProductRecurringType
{
    NotRecurring = 0,
    Daily = 1,
    Weekly = 2,
    Monthly = 3,
    Custom = 4,
}

public static class ProductRecurringTypeExtensions
{
    /// <summary>Random goods come out differently in each cycle of their kind.</summary>
    public static SeedCategoryType ToSeedCategoryType(this ProductRecurringType recurringType) => recurringType switch
    {
        ProductRecurringType.NotRecurring => SeedCategoryType.ShopRewards,
        ProductRecurringType.Daily => SeedCategoryType.ShopRewardsDaily,
        ProductRecurringType.Weekly => SeedCategoryType.ShopRewardsWeekly,
        ProductRecurringType.Monthly => SeedCategoryType.ShopRewardsMonthly,
        _ => throw new InvalidOperationException($"No seed category type for {recurringType}"),
    };
}
