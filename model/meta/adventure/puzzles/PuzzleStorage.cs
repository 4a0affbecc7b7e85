/*
 * Holds the state of a stage's puzzles and decides which triggers and targets are free.
 * Registering an object puts it in the dictionary of its concrete type, and GetTrigger and
 * GetTarget search those dictionaries and hide the split from callers. Links are kept as ids: a
 * trigger's targets, and the condition that locks an owner, are looked up when needed. A condition
 * must therefore be registered before IsTriggerFree or IsTargetFree is asked about an owner bound
 * to it.
 */
namespace Corvel.Model.Adventure.Puzzles;

using Newtonsoft.Json;

/// <summary>
/// The triggers, targets and conditions of one stage. Each kind is kept by itself, so that what is saved need not name types.
/// </summary>
public sealed class PuzzleStorage
{
    [JsonProperty("TriggerIdToTrigger")]
    OrderedDictionary<string, PuzzleTrigger> _triggers = [];

    [JsonProperty("TriggerIdToChangesToSecondStateTrigger")]
    OrderedDictionary<string, ChangesToSecondStatePuzzleTrigger> _changesToSecondStateTriggers = [];

    /// <summary>
    /// Ids instead of targets, so that a target moved by several triggers is still one shared
    /// object after loading.
    /// </summary>
    [JsonProperty("TriggerIdToTarget")]
    OrderedDictionary<string, List<string>> _targetIdsByTrigger = [];

    [JsonProperty("TargetIdToTarget")]
    OrderedDictionary<string, PuzzleTarget> _targets = [];

    [JsonProperty("TargetIdToTriggersInSecondPositionTarget")]
    OrderedDictionary<string, TriggersInSecondPositionPuzzleTarget> _triggersInSecondPositionTargets = [];

    [JsonProperty("ConditionIdToTriggersInTargetStatesCondition")]
    OrderedDictionary<string, TriggersInTargetStatesCondition> _conditions = [];

    [JsonProperty("TriggerIdToCondition")]
    OrderedDictionary<string, Condition> _conditionsOfTriggers = [];

    [JsonProperty("TargetIdToCondition")]
    OrderedDictionary<string, Condition> _conditionsOfTargets = [];

    // --- Triggers ---

    public void RegisterTrigger(IPuzzleTrigger trigger, IEnumerable<string> targetIds)
    {
        // A new kind of trigger needs its own dictionary and a case here, and a place in
        // GetTrigger and GetTriggers.
        switch (trigger)
        {
            case PuzzleTrigger cycling:
                _triggers[trigger.Id] = cycling;
                break;
            case ChangesToSecondStatePuzzleTrigger single:
                _changesToSecondStateTriggers[trigger.Id] = single;
                break;
            // Null also ends here, as it matches no type pattern; hence the ?. in the message.
            default:
                throw new ArgumentException($"Registering puzzle-triggers of type {trigger?.GetType()} is not supported.");
        }
        // Copies the ids; registering the same trigger again replaces them.
        _targetIdsByTrigger[trigger.Id] = [.. targetIds];
    }

    public IPuzzleTrigger GetTrigger(string triggerId)
    {
        triggerId.ThrowIfNull(nameof(triggerId));
        return (IPuzzleTrigger?)_triggers.GetValueOrDefault(triggerId)
            ?? _changesToSecondStateTriggers.GetValueOrDefault(triggerId)
            ?? throw new InvalidOperationException($"There is no trigger with id {triggerId} registered.");
    }

    /// <summary>
    /// Cycling triggers come first, then those that move once, whatever the order of registration.
    /// </summary>
    public List<IPuzzleTrigger> GetTriggers() => [.. _triggers.Values, .. _changesToSecondStateTriggers.Values];

    // --- Targets ---

    public void RegisterTarget(IPuzzleTarget target)
    {
        switch (target)
        {
            case PuzzleTarget cycling:
                _targets[target.Id] = cycling;
                break;
            case TriggersInSecondPositionPuzzleTarget gate:
                _triggersInSecondPositionTargets[target.Id] = gate;
                break;
            default:
                throw new ArgumentException($"Registering puzzle-targets of type {target?.GetType()} is not supported.");
        }
    }

    public IPuzzleTarget GetTarget(string targetId)
    {
        targetId.ThrowIfNull(nameof(targetId));
        return (IPuzzleTarget?)_targets.GetValueOrDefault(targetId)
            ?? _triggersInSecondPositionTargets.GetValueOrDefault(targetId)
            ?? throw new InvalidOperationException($"There is no target with id {targetId} registered.");
    }

    public List<IPuzzleTarget> GetTargets() => [.. _targets.Values, .. _triggersInSecondPositionTargets.Values];

    /// <summary>What the trigger moves, in the order in which it does.</summary>
    public List<IPuzzleTarget> GetTargets(string triggerId)
    {
        triggerId.ThrowIfNull(nameof(triggerId));
        // An unregistered trigger throws, while one registered with no targets gives an empty
        // list. GetTarget throws for a listed id that has no target.
        return _targetIdsByTrigger.TryGetValue(triggerId, out var targetIds)
            ? targetIds.ConvertAll(GetTarget)
            : throw new InvalidOperationException($"There are no targets registered for trigger with id {triggerId}.");
    }

    // --- Conditions ---

    public bool IsConditionRegistered(string conditionId) => _conditions.ContainsKey(conditionId);

    public void RegisterCondition(string conditionId, TriggersInTargetStatesCondition condition) => _conditions[conditionId] = condition;

    public void RegisterConditionForTrigger(string triggerId, string conditionId, bool shouldBeReversed) =>
        _conditionsOfTriggers[triggerId] = new Condition(conditionId, shouldBeReversed);

    public void RegisterConditionForTarget(string targetId, string conditionId, bool shouldBeReversed) =>
        _conditionsOfTargets[targetId] = new Condition(conditionId, shouldBeReversed);

    public bool IsTriggerFree(string triggerId) => IsFree(_conditionsOfTriggers, triggerId);

    public bool IsTargetFree(string targetId) => IsFree(_conditionsOfTargets, targetId);

    /// <summary>
    /// Free without a condition, or when its result differs from ShouldBeReversed. Result true with
    /// false gives free, true with true locked, and false with true free. The lookup in _conditions
    /// throws when the condition was bound but not registered.
    /// </summary>
    bool IsFree(OrderedDictionary<string, Condition> conditions, string ownerId) =>
        !conditions.TryGetValue(ownerId, out var condition)
        || _conditions[condition.ConditionId].Evaluate() != condition.ShouldBeReversed;

    /// <summary>
    /// The reversal belongs to the owner, so one condition can free one owner while it locks
    /// another.
    /// </summary>
    sealed record Condition(string ConditionId, bool ShouldBeReversed);
}
