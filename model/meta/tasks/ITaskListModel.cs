namespace Corvel.Model;

using Orlend.Sdk.InventoryManagement;

/// <summary>The player's daily and weekly tasks and achievements.</summary>
public interface ITaskListModel : IModel
{
    /// <summary>When the tasks of that kind start over, in UTC.</summary>
    DateTime GetResetCycleDateTime(CyclicTaskType taskType);

    /// <summary>Starts over what is due.</summary>
    void HandleResetCycle(IConfigProvider configProvider, PlayerInventory inventory, long time);

    void SetupTaskList(
        IModelManager modelManager, IContentManager contentManager, PlayerInventory playerInventory, IEventRuleBrokerModel eventRuleBroker, long unixTimeMs);

    void CatchupAchievementTasks(IBlackboard<InventoryItem, ItemType, string> blackboard, IAvailabilityResolverModel availabilityResolver);
}
