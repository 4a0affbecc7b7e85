namespace Corvel.Model.Battle.Ability;

public static class TriggerIdExtensions
{
    /// <summary>
    /// A reaction to a changed temporary effect must say whether it answers the effect's coming or its going;
    /// without that it would run twice. Every other trigger may go without a condition.
    /// </summary>
    public static void ThrowIfConditionIsMissing(
        this TriggerId id, string? triggerCondition, string sourceId, string abilityId)
    {
        if (id != TriggerId.TemporaryEffectChanged) return;

        var variables = Enum.GetNames<TemporaryEffectStatus>().Select(AbilityVariables.TemporaryEffectEventProperty).ToList();
        if (triggerCondition is not null && variables.Any(triggerCondition.Contains)) return;
        throw new InvalidOperationException(
            $"{sourceId}.{abilityId} is missing a required Condition on the {nameof(TriggerId)}.{id}. "
            + $"Requires any of: {string.Concat(variables.Select(variable => $"[{variable}] "))}");
    }
}
