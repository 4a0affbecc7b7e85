/*
 * Adds a pool id to the cyclic task and fixes the task type when the task is built in code;
 * ThrowIfInvalid extends the checks of the base class.
 */
namespace Corvel.Model.Ged;

/// <summary>A task that event quests draw from a pool.</summary>
[ContentType("Event Tasks", "Balancing", "{ContentType}", true)]
public sealed class EventTaskDefinition : CyclicTaskDefinition
{
    public EventTaskDefinition()
    {
    }

    public EventTaskDefinition(
        string id,
        GameEvent ruleEvent,
        string? tagString,
        int requiredProgress,
        IReadOnlyList<ItemAmountDefinition> rewards,
        string taskPoolId) : base(id, CyclicTaskType.EventTask, ruleEvent, tagString, requiredProgress, rewards) =>
        TaskPoolId = taskPoolId;

    public string TaskPoolId { get; init; } = null!;

    public override void ThrowIfInvalid()
    {
        base.ThrowIfInvalid();
        TaskPoolId.ThrowIfNullOrEmpty("EventTaskDefinition TaskPoolId");
        // Content sets TaskType itself, and a task that leaves it out gets Daily, the zero value,
        // and is rejected here.
        if (TaskType != CyclicTaskType.EventTask)
            throw new ArgumentException("TaskType needs to be EventTask for Event task " + Id);
    }
}
