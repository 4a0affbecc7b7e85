/*
 * Hands a new progress value to one unclaimed task and pays nothing itself. The constructor
 * refuses negative numbers but takes zero; Mend gets the task from FindOpenTask and passes the
 * number on with the inventory's blackboard.
 */
namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;

/// <summary>Customer support corrects how far a task has come. The player claims its pay.</summary>
public sealed class EventQuestsSetTaskProgressSupportCommand : EventQuestsSupportCommand
{
    [JsonProperty] string _taskId = "";
    [JsonProperty] int _newProgress;

    public EventQuestsSetTaskProgressSupportCommand() { }

    public EventQuestsSetTaskProgressSupportCommand(PlayerModel playerModel, string eventQuestId, string taskId, int newProgress) : base(playerModel, eventQuestId)
    {
        taskId.ThrowIfNullOrWhiteSpace(nameof(taskId));
        if (newProgress < 0) throw new ArgumentException("can't be negative", nameof(newProgress));
        _taskId = taskId;
        _newProgress = newProgress;
    }

    /// <summary>
    /// FindOpenTask gives null for a missing or claimed task, and the conditional call then does
    /// nothing.
    /// </summary>
    protected override void Mend(EventQuestModel quest, PlayerInventory inventory, ModelCommandContext context) =>
        FindOpenTask(quest, _taskId, "Task model with id {0} for {1} was already claimed, progress not modified", context)
            ?.SetProgress(inventory.AsBlackboard(), _newProgress);
}
