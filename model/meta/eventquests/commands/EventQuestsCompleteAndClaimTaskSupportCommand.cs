/*
 * Completes and pays one task by way of the base class: Execute finds the quest and calls Mend,
 * which asks FindOpenTask for the task and hands it to CompleteAndClaim. A task that is missing or
 * already claimed ends in a log line, without payment.
 */
namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;

/// <summary>Customer support finishes a task for the player, and pays for it.</summary>
public sealed class EventQuestsCompleteAndClaimTaskSupportCommand : EventQuestsSupportCommand
{
    [JsonProperty] string _taskId = "";

    public EventQuestsCompleteAndClaimTaskSupportCommand() { }

    public EventQuestsCompleteAndClaimTaskSupportCommand(PlayerModel playerModel, string eventQuestId, string taskId) : base(playerModel, eventQuestId)
    {
        taskId.ThrowIfNullOrWhiteSpace(nameof(taskId));
        _taskId = taskId;
    }

    protected override void Mend(EventQuestModel quest, PlayerInventory inventory, ModelCommandContext context)
    {
        if (FindOpenTask(quest, _taskId, "Task model with id {0} for event {1} is already claimed", context) is { } task)
            CompleteAndClaim(task, inventory, context);
    }
}
