namespace Corvel.Model.EventQuests;

using Orlend.Sdk.InventoryManagement;

/// <summary>An event's tasks, drawn for the player, and a reward for doing them all.</summary>
public interface IEventQuestModel : IModel
{
    string EventId { get; }

    /// <summary>Lets the tasks count what the player does; needed at each start of the game.</summary>
    void SetupTaskList(IModelManager modelManager, IContentManager contentManager, PlayerInventory playerInventory, IEventRuleBrokerModel eventRuleBroker);

    void ResetTasksProgress(PlayerInventory inventory);

    void ClearTaskModels(IModelManager modelManager, IEventRuleBrokerModel eventRuleBroker);

    /// <summary>Whether the reward for doing them all can be claimed.</summary>
    bool IsClaimable(IBlackboard<InventoryItem, ItemType, string> blackboard, IContentManager contentManager);

    void SetClaimed(bool claimed);
}
