namespace Corvel.UI.Battlepass;

/// <summary>What lies on the golden side of a pass, added up. It is not for sale: days in a row open it.</summary>
public sealed class BattlepassShopConfirmationViewModel(BattlepassData pass, PlayerInventory inventory, IContentManager content) : IViewModel
{
    /// <summary>Those of the milestones that the player has reached: they can be taken as soon as the side opens.</summary>
    public IReadOnlyList<InventoryItemWithRewardState> ReachedPremiumRewards { get; } =
        AddUp(pass.Milestones.Where(milestone => IsReached(milestone, pass, inventory)), RewardState.Claimable, content);

    public IReadOnlyList<InventoryItemWithRewardState> AllPremiumRewards { get; } = AddUp(pass.Milestones, RewardState.Locked, content);

    /// <summary>There is more to come than what waits already.</summary>
    public bool ShouldShowTotalRewards { get; } = !pass.Milestones.All(milestone => IsReached(milestone, pass, inventory));

    public bool HasReachedRewards => ReachedPremiumRewards.Count > 0;

    static bool IsReached(BattlepassMilestoneDefinition milestone, BattlepassData pass, PlayerInventory inventory) =>
        BattlepassHelper.IsMilestoneReached(inventory, pass.Definition, milestone.RequiredCurrencyAmount);

    static IReadOnlyList<InventoryItemWithRewardState> AddUp(IEnumerable<BattlepassMilestoneDefinition> milestones, RewardState state, IContentManager content) =>
    [
        .. InventoryParser.CreateInventoryFromDefinitions(milestones.SelectMany(milestone => milestone.PremiumReward.Rewards ?? []), content, null)
            .Entries.Select(item => new InventoryItemWithRewardState(item, state)),
    ];
}

/// <summary>Something to be had, and whether it can be taken.</summary>
public sealed record InventoryItemWithRewardState(InventoryItem Item, RewardState State) : IViewModel;
