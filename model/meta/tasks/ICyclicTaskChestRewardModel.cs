namespace Corvel.Model;

/// <summary>A chest beside the day's or week's tasks, which opens when they have brought enough points.</summary>
public interface ICyclicTaskChestRewardModel : IModel
{
    string DefinitionId { get; }

    bool Claimed { get; }

    /// <summary>The currency that counts the points.</summary>
    string RequiredPointsDefinitionId { get; }

    CyclicTaskChestRewardDefinition? Definition { get; }

    bool IsClaimable(PlayerInventory inventory);

    /// <summary>Pays the reward into the other collection, where its loot drops wait to be opened, and only then counts as claimed.</summary>
    void ClaimReward(IModelManager modelManager, IContentManager contentManager, PlayerInventory inventory, InventoryItemCollection receiver);

    /// <summary>For display only.</summary>
    InventoryItemCollection GetRewards(IContentManager contentManager);
}
