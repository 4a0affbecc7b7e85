/*
 * Answers questions about battle passes by combining a pass definition, the claims in the battle
 * pass model and the amount of the followed currency in the inventory. One claimability rule
 * serves single rewards and the collection of missed ones, and one matching rule serves the
 * lookups by category. The class keeps no state. When a pass ends, missed rewards must be sent
 * before claims are cleared and progress is forgotten, since they are worked out from both.
 */
namespace Corvel.Model.Shop;

/// <summary>What rules and screens ask about battle passes.</summary>
public static class BattlepassHelper
{
    /// <summary>
    /// The bound is inclusive: with 100 required, 100 is enough and 99 is not. The amount is
    /// compared, not spent.
    /// </summary>
    public static bool IsMilestoneReached(InventoryItemCollection inventory, BattlepassDefinition definition, int requiredCurrencyAmount) =>
        inventory.GetAmountWithDefinitionId(definition.CurrencyToFollow) >= requiredCurrencyAmount;

    /// <summary>Whether the player has claimed everything that the milestone offers.</summary>
    public static bool IsMilestoneCompleted(
        IBattlepassModel model, string battlepassId, BattlepassMilestoneDefinition milestone)
    {
        // An empty reward counts as done, so a milestone with only a free reward is complete once
        // that is claimed. A premium reward that exists keeps the milestone incomplete until
        // claimed, even while premium is locked.
        return IsDone(milestone.FreeReward) && IsDone(milestone.PremiumReward);

        bool IsDone(BattlepassMilestoneRewardData reward) =>
            reward.IsEmpty || model.IsMilestoneRewardClaimed(battlepassId, reward.CollectionId);
    }

    /// <summary>
    /// Mirrors the checks with which ClaimBattlepassMilestoneRewardCommand throws, so the two must
    /// change together. Availability of the pass is not tested here, which lets
    /// GetReachedUnclaimedRewards use this rule for a pass that is already over.
    /// </summary>
    public static bool IsMilestoneRewardClaimable(
        BattlepassDefinition definition,
        BattlepassMilestoneRewardData reward,
        IBattlepassModel model,
        InventoryItemCollection inventory,
        int requiredCurrencyAmount) =>
        !reward.IsEmpty
        && !model.IsMilestoneRewardClaimed(definition.Id, reward.CollectionId)
        && IsMilestoneReached(inventory, definition, requiredCurrencyAmount)
        && (reward.RewardType == BattlepassMilestoneRewardType.Free || model.IsPremiumRewardUnlocked(definition.Id));

    /// <summary>
    /// Looks only at passes available at the given time and stops at the first with something to
    /// claim.
    /// </summary>
    public static bool HasAnyUnclaimedBattlepassRewards(
        IBattlepassDefinitionProvider provider,
        IBattlepassModel model,
        IAvailabilityResolverModel availabilityResolver,
        InventoryItemCollection inventory,
        long time) =>
        provider.GetAllAvailableBattlepasses(availabilityResolver, time)
            .Any(pass => pass.HasClaimableRewards(model, availabilityResolver, inventory, time));

    /// <summary>How many days in a row the player has come since the pass began to count them.</summary>
    public static int GetCurrentRegularityCount(IDailyLoginEventModel loginModel, IBattlepassModel model, BattlepassDefinition definition) =>
        loginModel.GetConsecutiveDaysLoggedInFromDate(
            model.GetRegularityStartTimestamp(definition.Id, definition.StartDate).FromUnixTimeMilliseconds());

    // --- Tabs ---

    /// <summary>A pass without a category stands for itself.</summary>
    public static IReadOnlyList<string> GetAllAvailableBattlepassCategories(
        IBattlepassDefinitionProvider provider, IAvailabilityResolverModel availabilityResolver, long time) =>
    [
        .. provider.GetAllAvailableBattlepasses(availabilityResolver, time)
            .Select(pass => string.IsNullOrEmpty(pass.Category) ? pass.Id : pass.Category)
            .Distinct(),
    ];

    /// <summary>
    /// The category may also be the id of a pass, as GetAllAvailableBattlepassCategories yields the
    /// id where a pass has no category.
    /// </summary>
    public static IReadOnlyList<BattlepassData> GetAvailableBattlepassesWithCategory(
        IBattlepassDefinitionProvider provider, string category, IAvailabilityResolverModel availabilityResolver, long time) =>
        [.. provider.GetAllAvailableBattlepasses(availabilityResolver, time).Where(pass => IsOf(pass, category))];

    /// <summary>
    /// Searches all passes, not just the available ones, so an icon is found outside a pass's
    /// running time too. The first match decides: if its icon is null, this throws just as it does
    /// without a match.
    /// </summary>
    public static string GetBattlepassIcon(IBattlepassDefinitionProvider provider, string category) =>
        provider.GetAllBattlepasses().Where(pass => IsOf(pass, category)).Select(pass => pass.Definition.BattlepassNavigationIcon).FirstOrDefault()
        ?? throw new InvalidOperationException("Couldn't find battlepass icon with category " + category);

    /// <summary>
    /// Goes through the same lookup as the tab's content, so the answer concerns exactly the passes
    /// listed there.
    /// </summary>
    public static bool CategoryHasUnclaimedRewards(
        IBattlepassDefinitionProvider provider,
        string category,
        IBattlepassModel model,
        IAvailabilityResolverModel availabilityResolver,
        InventoryItemCollection inventory,
        long time) =>
        GetAvailableBattlepassesWithCategory(provider, category, availabilityResolver, time)
            .Any(pass => pass.HasClaimableRewards(model, availabilityResolver, inventory, time));

    // --- When a pass ends ---

    /// <summary>What the player has earned and not taken.</summary>
    public static MissedRewardCollection GetReachedUnclaimedRewards(BattlepassData pass, InventoryItemCollection inventory, IBattlepassModel model)
    {
        var missed = MissedRewardCollection.ForBattlepassWithId(pass.Id);
        foreach (var milestone in pass.Milestones)
        {
            // Each side is tested on its own, so a locked premium reward is left out while the
            // free one still counts. With 250 of the currency and milestones at 100, 200 and 300,
            // the first two can contribute and the third cannot.
            foreach (var reward in new[] { milestone.FreeReward, milestone.PremiumReward })
            {
                if (IsMilestoneRewardClaimable(pass.Definition, reward, model, inventory, milestone.RequiredCurrencyAmount))
                    missed.AddAllFrom(reward.Rewards);
            }
        }
        return missed;
    }

    /// <summary>Writes to the player about what was earned and not taken.</summary>
    internal static void SendMissedRewards(BattlepassData pass, InventoryItemCollection inventory, IBattlepassModel model, InboxModel inbox, long time) =>
        GetReachedUnclaimedRewards(pass, inventory, model).SendToInboxIfAny(
            inbox,
            time,
            pass.Definition.MissedRewardsTitleLocalizationId,
            pass.Definition.MissedRewardsShortDescriptionLocalizationId,
            pass.Definition.MissedRewardsFullDescriptionLocalizationId);

    /// <summary>The next cycle begins with nothing collected.</summary>
    internal static void ForgetProgress(BattlepassData pass, PlayerInventory inventory)
    {
        // A player who doesn't hold the currency needs no change. IsMilestoneReached reads this
        // amount, so after zeroing it milestones that require more than 0 are no longer reached.
        if (inventory.FindCurrencyItemWithId(pass.CurrencyToFollow) is { } followed)
            inventory.SetItemAmount(followed, 0);
    }

    /// <summary>
    /// Converted to Unix milliseconds so that it can be compared with the reset timestamps that
    /// BattlepassModel stores.
    /// </summary>
    internal static long GetNextReset(BattlepassDefinition pass, IConfigProvider config, long time) => ResetCycleDateTimeHelper
        .GetShopProductResetCycleDateTime(pass.RecurringType, config, time, pass.CustomRecurringCycleInDays, pass.StartDate)
        .ToUnixTimeMilliseconds();

    /// <summary>
    /// A pass with id "a" and category "b" answers to both "a" and "b".
    /// </summary>
    static bool IsOf(BattlepassData pass, string category) => pass.Id == category || pass.Category == category;
}
