namespace Corvel.Model.Ged.Shop;

/// <summary>One of the two rewards of a milestone; the default value stands for none.</summary>
/// <param name="CollectionId">By this the player's battle pass remembers that the reward was claimed.</param>
public readonly record struct BattlepassMilestoneRewardData(
    string CollectionId,
    string RewardCollectionString,
    BattlepassMilestoneRewardType RewardType,
    IReadOnlyList<ItemAmountDefinition> Rewards)
{
    public bool IsEmpty => this == default;
}
