/*
 * Takes the first of the trigger's acting entities when an execution starts. The base class then
 * draws that fighter only if the source holds it and it passes the checks of life and filter.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the one whose action the ability answers.</summary>
public sealed class ActingEntitySelector<TEntity>(
    IModelSource<TEntity> source, bool canSelectDeadTargets, ITargetFilter<TEntity> filter)
    : ContextualEntitySelector<TEntity>(source, canSelectDeadTargets, filter)
    where TEntity : class, IBattleEntity
{
    protected override TEntity GetTargetFromContext(IAbilityContext abilityContext)
    {
        abilityContext.TriggerContext.ThrowIfNull(nameof(abilityContext.TriggerContext));
        var actingEntities = abilityContext.TriggerContext.ActingEntities;
        actingEntities.ThrowIfNullOrEmpty(nameof(abilityContext.TriggerContext.ActingEntities));
        var actingEntity = actingEntities[0];
        actingEntity.ThrowIfNull(nameof(actingEntity));
        // A fighter of another type than TEntity ends in an exception, not in an empty selection.
        return actingEntity as TEntity ?? throw new InvalidOperationException(
            $"{nameof(actingEntity)} {actingEntity.LocalId} did not match the expected type of {typeof(TEntity).Name}!");
    }
}
