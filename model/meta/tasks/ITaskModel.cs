namespace Corvel.Model;

using Orlend.Sdk.InventoryManagement;

/// <summary>Something for the player to do, with a reward. The blackboard, where progress is kept, is that of the main inventory.</summary>
public interface ITaskModel : IModel
{
    string DefinitionId { get; }

    int RequiredProgress { get; }

    bool Claimed { get; }

    string? DescriptionLocalizationId { get; }

    IReadOnlyList<ItemAmountDefinition> GetRewardDefinitions { get; }

    bool IsClaimable(IBlackboard<InventoryItem, ItemType, string> blackboard);

    bool GetCompleted(IBlackboard<InventoryItem, ItemType, string> blackboard);

    int GetProgress(IBlackboard<InventoryItem, ItemType, string> blackboard);

    /// <summary>Pays the reward into the inventory, and only then counts as claimed.</summary>
    void ClaimReward(IModelManager modelManager, IContentManager contentManager, PlayerInventory inventory);

    string? GetDeepLink();

    /// <summary>The feature that the task leads to; empty when it leads to none.</summary>
    string? GetDeepLinkFeatureUnlockRequirement();

    void CompleteTask(IBlackboard<InventoryItem, ItemType, string> blackboard);

    void SetProgress(IBlackboard<InventoryItem, ItemType, string> blackboard, int newProgress);
}
