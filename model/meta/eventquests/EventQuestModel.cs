namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;
using Orlend.Sdk.InventoryManagement;

/// <inheritdoc cref="IEventQuestModel" />
public sealed class EventQuestModel : Orlend.Sdk.ModelFramework.Model, IEventQuestModel
{
    [JsonProperty]
    public string DefinitionId { get; private set; } = "";

    /// <summary>In the order in which they were drawn; null until then.</summary>
    [JsonProperty]
    public List<EventTaskModel>? TaskModels { get; private set; }

    [JsonProperty]
    public bool Claimed { get; private set; }

    /// <summary>When new tasks are drawn; 0 for an event that does not recur.</summary>
    [JsonProperty]
    public long ResetTimestamp { get; private set; }

    [JsonIgnore]
    public string EventId => DefinitionId;

    /// <summary>The tasks that content still knows.</summary>
    [JsonIgnore]
    public IEnumerable<EventTaskModel> AvailableTaskModels => (TaskModels ?? []).Where(task => task.HasDefinition);

    // --- Tasks ---

    public void SetupTaskList(
        IModelManager modelManager, IContentManager contentManager, PlayerInventory playerInventory, IEventRuleBrokerModel eventRuleBroker)
    {
        modelManager.ThrowIfNull(nameof(modelManager));
        contentManager.ThrowIfNull(nameof(contentManager));
        playerInventory.ThrowIfNull(nameof(playerInventory));
        eventRuleBroker.ThrowIfNull(nameof(eventRuleBroker));
        DefinitionId.ThrowIfNullOrEmpty(nameof(DefinitionId));
        SetupCurrentTaskModels(contentManager, eventRuleBroker, playerInventory);
    }

    /// <summary>However often it runs, each task listens once.</summary>
    public void SetupCurrentTaskModels(IContentManager contentManager, IEventRuleBrokerModel eventRuleBroker, PlayerInventory inventory)
    {
        SetMissingTaskDefinitions(contentManager, inventory);
        foreach (var task in AvailableTaskModels)
        {
            eventRuleBroker.RemoveRuleListener(task.Definition);
            task.AddListenersToEventRuleBroker(eventRuleBroker, inventory.AsBlackboard());
        }
    }

    public void SetMissingTaskDefinitions(IContentManager contentManager, PlayerInventory playerInventory)
    {
        foreach (var task in TaskModels ?? [])
        {
            if (!task.HasDefinition && contentManager.GetGameData().FindEventTaskDefinition(task.DefinitionId) is { } definition)
                task.SetupTaskWithDefinition(definition, playerInventory.AsBlackboard());
        }
    }

    public void ClearTaskModels(IModelManager modelManager, IEventRuleBrokerModel eventRuleBroker)
    {
        modelManager.ThrowIfNull(nameof(modelManager));
        eventRuleBroker.ThrowIfNull(nameof(eventRuleBroker));
        foreach (var task in TaskModels ?? [])
        {
            if (task.HasDefinition) eventRuleBroker.RemoveRuleListener(task.Definition);
            modelManager.Delete(task);
        }
        TaskModels?.Clear();
    }

    /// <summary>Draws the tasks. Everybody gets the same ones for the same event and cycle.</summary>
    public void CreateTaskModels(IModelManager modelManager, IContentManager contentManager, PlayerInventory playerInventory)
    {
        modelManager.ThrowIfNull(nameof(modelManager));
        contentManager.ThrowIfNull(nameof(contentManager));
        DefinitionId.ThrowIfNullOrEmpty(nameof(DefinitionId));
        var data = contentManager.GetEventData().GetEventQuestWithId(DefinitionId);
        var random = new RandomModel(data.IsRecurring ? ResetTimestamp : DefinitionId.GetFnv1aHashCode());
        TaskModels = [];
        var candidates = contentManager.GetGameData().GetAllEventTaskDefinitionsInPools(data.TaskPoolIds)
            .OrderBy(task => task.Id, StringComparer.Ordinal)
            .ToList();
        foreach (var definition in candidates.Shuffle(random).Take(data.TotalTasks))
        {
            var task = modelManager.Create<EventTaskModel>();
            task.SetupTaskWithDefinition(definition, playerInventory.AsBlackboard());
            TaskModels.Add(task);
        }
    }

    public void InitializeNewCycle(
        IModelManager modelManager,
        IContentManager contentManager,
        PlayerInventory playerInventory,
        IEventRuleBrokerModel eventRuleBroker,
        long newResetTime)
    {
        if (newResetTime > 0) SetResetTimestamp(newResetTime);
        ClearTaskModels(modelManager, eventRuleBroker);
        CreateTaskModels(modelManager, contentManager, playerInventory);
        SetupCurrentTaskModels(contentManager, eventRuleBroker, playerInventory);
        Claimed = false;
    }

    public void ResetTasksProgress(PlayerInventory inventory)
    {
        foreach (var task in AvailableTaskModels)
            task.ResetTask(inventory.AsBlackboard());
    }

    public void SetResetTimestamp(long resetTime)
    {
        resetTime.ThrowIfNotPositive(nameof(resetTime));
        ResetTimestamp = resetTime;
    }

    public void SetDefinitionId(string definitionId)
    {
        definitionId.ThrowIfNullOrEmpty(nameof(definitionId));
        DefinitionId = definitionId;
    }

    public void SetClaimed(bool claimed) => Claimed = claimed;

    // --- How far the player is ---

    public bool AllTasksCompleted(IBlackboard<InventoryItem, ItemType, string> blackboard)
    {
        blackboard.ThrowIfNull(nameof(blackboard));
        return AvailableTaskModels.All(task => IsCompleted(task, blackboard));
    }

    public bool AllTasksClaimed() => AvailableTaskModels.All(task => task.Claimed);

    public int GetCompletedTasksCount(IBlackboard<InventoryItem, ItemType, string> blackboard) =>
        AvailableTaskModels.Count(task => IsCompleted(task, blackboard));

    public int GetClaimedTasksCount() => AvailableTaskModels.Count(task => task.Claimed);

    public bool IsClaimable(IBlackboard<InventoryItem, ItemType, string> blackboard, IContentManager contentManager)
    {
        blackboard.ThrowIfNull(nameof(blackboard));
        contentManager.ThrowIfNull(nameof(contentManager));
        return !Claimed && contentManager.GetEventData().GetEventQuestWithId(EventId).HasFinalReward && AllTasksCompleted(blackboard);
    }

    public bool HasClaimableRewards(IBlackboard<InventoryItem, ItemType, string> blackboard, IContentManager contentManager) =>
        IsClaimable(blackboard, contentManager) || AvailableTaskModels.Any(task => task.IsClaimable(blackboard));

    static bool IsCompleted(EventTaskModel task, IBlackboard<InventoryItem, ItemType, string> blackboard) => task.Claimed || task.IsClaimable(blackboard);
}
