/*
 * Fixes the target once, when the execution starts, and keeps it in that execution's own state, so
 * that nested executions do not mix their targets. A draw walks the source and lets only the equal
 * fighter through; if there is none, the pool stays empty and nobody is drawn.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the one fighter whom the execution itself points at, if that fighter is still on the battlefield.</summary>
public abstract class ContextualEntitySelector<TEntity>(
    IModelSource<TEntity> source, bool canSelectDeadTargets, ITargetFilter<TEntity> filter)
    : SourceSelectorBase<TEntity>(source, 1, canSelectDeadTargets, allowRepeat: true, filter)
    where TEntity : class, IBattleEntity
{
    protected abstract TEntity GetTargetFromContext(IAbilityContext abilityContext);

    protected override SelectionState<TEntity> StartSelection(IAbilityContext abilityContext) =>
        new ContextTarget(GetTargetFromContext(abilityContext));

    /// <summary>
    /// An override of StartSelection has to return a ContextTarget as well, or this cast throws.
    /// </summary>
    protected override bool CanBeDrawn(SelectionState<TEntity> selectionState, TEntity entity) =>
        entity.Equals(((ContextTarget)selectionState).Target) && base.CanBeDrawn(selectionState, entity);

    sealed class ContextTarget(TEntity target) : SelectionState<TEntity>
    {
        public TEntity Target { get; } = target;
    }
}
