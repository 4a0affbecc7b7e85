/*
 * Bundles what one ability run or reaction can consult; its properties have no setters, so
 * AbilitySystem can hand the same instance to many runs without manual targets or trigger.
 */
namespace Corvel.Model.Battle.Ability;

public sealed class AbilitySystemContext(
    IAbilityAnimationQueue abilityAnimationQueue,
    IEnvironmentContext environmentContext,
    IDamageFilterCollection defaultDamageFilters,
    IAbilityTargetableGemGrid gemGrid,
    ManualTargetSelection selectedTargets,
    TriggerContext? triggerContext) : IAbilitySystemContext
{
    public IAbilityAnimationQueue AnimationQueue { get; } = abilityAnimationQueue;

    public IEnvironmentContext EnvironmentContext { get; } = environmentContext;

    public IDamageFilterCollection AbilityFilters { get; } = defaultDamageFilters;

    public IAbilityTargetableGemGrid GemGrid { get; } = gemGrid;

    public ManualTargetSelection SelectedTargets { get; } = selectedTargets;

    /// <summary>
    /// Null for direct executions, effect updates and reactions triggered without a context.
    /// </summary>
    public TriggerContext? TriggerContext { get; } = triggerContext;
}
