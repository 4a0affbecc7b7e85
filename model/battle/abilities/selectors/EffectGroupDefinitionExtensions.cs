/*
 * Refuses content whose effect group cannot work with its chosen selector.
 * ThrowIfMissingRequirements runs four checks in turn, and the first that fails throws an
 * ArgumentException naming the ability. The limits and required texts come from the selector id
 * through TargetSelectorIdExtensions, while the forbidden selectors come from the id of each
 * effect. Nothing is changed or returned, so passing means only that no check threw.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Checks that an effect group suits its selector, its owner and the trigger of its ability.</summary>
public static class EffectGroupDefinitionExtensions
{
    /// <summary>
    /// The trigger definition may be null for an ability without a trigger; that fails only when
    /// the selector requires something of the trigger's condition.
    /// </summary>
    public static void ThrowIfMissingRequirements(
        this EffectGroupDefinition effectGroupDefinition,
        bool sourceIsEnemy,
        string abilityId,
        TriggerDefinition? triggerDefinition)
    {
        effectGroupDefinition.ThrowIfTargetCountOverMax(abilityId);
        effectGroupDefinition.ThrowIfMissingRequiredEffectGroupCondition(abilityId);
        effectGroupDefinition.ThrowIfWrongSelectorWithEffectInEffectGroupCondition(sourceIsEnemy, abilityId);
        effectGroupDefinition.ThrowIfMissingRequiredTriggerCondition(abilityId, triggerDefinition);
    }

    static void ThrowIfTargetCountOverMax(this EffectGroupDefinition definition, string abilityId)
    {
        // The maximum itself is allowed: ManuallySelectedEnemy has 1, so a count of 1 passes and 2
        // throws.
        var maximum = definition.TargetSelectorId.MaximumEffectGroupTargets();
        if (definition.TargetCount > maximum)
        {
            throw new ArgumentException(
                $"{Place(definition, abilityId)} requires the {nameof(definition.TargetCount)} to be {maximum} or less.");
        }
    }

    static void ThrowIfMissingRequiredEffectGroupCondition(this EffectGroupDefinition definition, string abilityId)
    {
        // The list is empty for selectors that do not use the target of a previous effect, and an
        // empty list is satisfied even by a null condition.
        var required = definition.TargetSelectorId.RequiredEffectGroupConditions();
        if (!ContainsCondition(definition.Condition, required))
        {
            throw new ArgumentException($"{Place(definition, abilityId)} requires the EffectGroup's Condition "
                + $"\"{string.Join(" && ", required)}\" to be defined.");
        }
    }

    static void ThrowIfWrongSelectorWithEffectInEffectGroupCondition(
        this EffectGroupDefinition definition, bool sourceIsEnemy, string abilityId)
    {
        for (var i = 0; i < definition.EffectDefinitions.Count; i++)
        {
            var effect = definition.EffectDefinitions[i];
            // Null means that the effect bans no selector. The ban can differ between enemy and
            // character owners, so the same group may pass for one and throw for the other.
            if (effect.EffectId.ForbiddenTargetSelectors(sourceIsEnemy) is not { } forbidden
                || !forbidden.Contains(definition.TargetSelectorId))
                continue;
            throw new ArgumentException(
                $"{abilityId}: {(sourceIsEnemy ? "EnemySource" : "CharacterSource")} {effect.EffectId} has selector "
                + $"{definition.TargetSelectorId} but its forbidden to have any of \"{string.Join(", ", forbidden)}\" defined.");
        }
    }

    static void ThrowIfMissingRequiredTriggerCondition(
        this EffectGroupDefinition definition, string abilityId, TriggerDefinition? triggerDefinition)
    {
        // ActingEnemy, for example, needs both "ActingEntity.NotNull == True" and
        // "ActingEntity.IsEnemy == True" somewhere in the trigger's condition.
        var required = definition.TargetSelectorId.RequiredSelectorTriggerConditions();
        if (!ContainsCondition(triggerDefinition?.TriggerCondition, required))
        {
            throw new ArgumentException($"{Place(definition, abilityId)} requires the TriggerCondition "
                + $"\"{string.Join(" && ", required)}\" to be defined.");
        }
    }

    /// <summary>The condition may say more than is required, but must hold each required text as it stands, in any case.</summary>
    static bool ContainsCondition(string? possibleContainer, IReadOnlyList<string> requiredConditions)
    {
        foreach (var required in requiredConditions)
        {
            // Comparing with true also covers a null container, for which the call yields null and
            // the requirement counts as missing.
            if (possibleContainer?.Contains(required, StringComparison.OrdinalIgnoreCase) != true) return false;
        }
        return true;
    }

    static string Place(EffectGroupDefinition definition, string abilityId) =>
        $"{abilityId}: {nameof(TargetSelectorId)} {definition.TargetSelectorId}";
}
