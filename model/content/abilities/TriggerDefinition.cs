/*
 * Holds the event that sets off an ability, with its condition, its priority and whether it still
 * runs once the owner is dead. With the id None the other values must stay at their defaults,
 * which ThrowIfInvalid enforces.
 */
namespace Corvel.Model.Ged.Ability;

/// <summary>The battle event that a reactive ability answers. Abilities that are executed directly have none.</summary>
public sealed record TriggerDefinition : IValidData
{
    public TriggerDefinition()
    {
    }

    /// <summary>
    /// Checks nothing itself; AbilityEffects calls ThrowIfInvalid when it is constructed with this
    /// trigger.
    /// </summary>
    public TriggerDefinition(
        TriggerId triggerId, string? triggerCondition, int reactionPriority, bool executeEvenIfOwnerDead)
    {
        TriggerId = triggerId;
        TriggerCondition = triggerCondition;
        ReactionPriority = reactionPriority;
        ExecuteEvenIfOwnerDead = executeEvenIfOwnerDead;
    }

    public TriggerId TriggerId { get; internal set; }

    /// <summary>A rule over the variables of the event.</summary>
    public string? TriggerCondition { get; internal set; }

    /// <summary>Of several reactions to one event the highest priority runs first.</summary>
    [NumberRange(-1000, 1000)]
    public int ReactionPriority { get; internal set; }

    public bool ExecuteEvenIfOwnerDead { get; internal set; }

    /// <summary>
    /// ThrowIfInvalid does not include this check, so it has to be called separately, with the ids
    /// of the source and the ability.
    /// </summary>
    public void ValidateCondition(string sourceId, string abilityId) =>
        TriggerId.ThrowIfConditionIsMissing(TriggerCondition, sourceId, abilityId);

    public void ThrowIfInvalid()
    {
        // From here on there is no event: an empty condition with priority 0 passes, while a
        // priority of 5 throws.
        if (TriggerId != TriggerId.None) return;
        if (ExecuteEvenIfOwnerDead || !string.IsNullOrEmpty(TriggerCondition))
            throw new ArgumentException(
                $"{nameof(TriggerDefinition)} with {nameof(TriggerCondition)}:{TriggerCondition} "
                + $"and {nameof(ExecuteEvenIfOwnerDead)}:{ExecuteEvenIfOwnerDead} "
                + $"must have {nameof(TriggerId)} different than {TriggerId.None}");
        if (ReactionPriority != 0)
            throw new ArgumentException(
                $"{nameof(TriggerDefinition)} with {nameof(TriggerCondition)}:{TriggerCondition}: "
                + $"cannot have non-zero {nameof(ReactionPriority)} while {nameof(TriggerId)} is {TriggerId.None}.");
    }
}
