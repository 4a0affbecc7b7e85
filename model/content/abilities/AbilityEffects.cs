/*
 * Joins the trigger of an ability with the ordered effect groups that it runs, and checks both.
 * The constructor with arguments validates at once; an instance made by the empty one has no
 * groups yet, so ThrowIfInvalid has to run after they are set. That check goes down through the
 * trigger and each group.
 */
namespace Corvel.Model.Ged.Ability;

/// <summary>When an ability fires and what it does then, group by group.</summary>
public sealed class AbilityEffects : IValidData, IEquatable<AbilityEffects>
{
    public AbilityEffects()
    {
    }

    public AbilityEffects(TriggerDefinition? triggerDefinition, IReadOnlyList<EffectGroupDefinition> groups)
    {
        // Without a trigger the ability gets a default one, whose id is None, so the property can
        // be read without a null check.
        TriggerDefinition = triggerDefinition ?? new TriggerDefinition();
        EffectGroups = groups;
        ThrowIfInvalid();
    }

    public TriggerDefinition TriggerDefinition { get; internal set; } = new();

    /// <summary>Null until a document supplies it; a valid ability has one group or more.</summary>
    public IReadOnlyList<EffectGroupDefinition> EffectGroups { get; internal set; } = null!;

    public void ValidateTriggerCondition(string sourceId, string abilityId) =>
        TriggerDefinition.ValidateCondition(sourceId, abilityId);

    public void ThrowIfInvalid()
    {
        TriggerDefinition.ThrowIfNull(nameof(TriggerDefinition));
        TriggerDefinition.ThrowIfInvalid();
        EffectGroups.ThrowIfNull(nameof(EffectGroups));
        if (EffectGroups.Count == 0) throw new ArgumentException("Can't have an empty enumeration.");

        for (var i = 0; i < EffectGroups.Count; i++)
        {
            // Only the group at index 0 may ask for a manual choice of target; a manual selector
            // at index 1 or later is refused before that group's own check.
            if (i > 0 && EffectGroups[i].TargetSelectorId.ManualSelectorType() != ManualSelectorType.None)
                throw new ArgumentException(
                    "Manual target selectors can only be used for the first EffectGroup of an ability!");
            EffectGroups[i].ThrowIfInvalid();
        }
    }

    public bool Equals(AbilityEffects? other) => other is not null && ReferenceEquals(EffectGroups, other.EffectGroups);

    public override bool Equals(object? obj) => Equals(obj as AbilityEffects);

    public override int GetHashCode() => EffectGroups?.GetHashCode() ?? 0;
}
