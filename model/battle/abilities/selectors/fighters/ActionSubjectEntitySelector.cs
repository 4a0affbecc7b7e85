/*
 * Reads the subject of the trigger's action once, when an execution starts, and leaves it to the
 * base class to look for that fighter in the source.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the one to whom the event happened that the ability answers.</summary>
public sealed class ActionSubjectEntitySelector<TEntity>(
    IModelSource<TEntity> source, bool canSelectDeadTargets, ITargetFilter<TEntity> filter)
    : ContextualEntitySelector<TEntity>(source, canSelectDeadTargets, filter)
    where TEntity : class, IBattleEntity
{
    protected override TEntity GetTargetFromContext(IAbilityContext abilityContext)
    {
        abilityContext.TriggerContext.ThrowIfNull("");
        var actionSubject = abilityContext.TriggerContext.ActionSubject;
        actionSubject.ThrowIfNull("");
        // The throw leaves InitDrawLoop before the execution is registered, so a subject of the
        // wrong type leaves no state behind.
        return actionSubject as TEntity ?? throw new InvalidOperationException(
            $"{nameof(actionSubject)} {actionSubject.LocalId} of type {actionSubject} "
            + $"did not match the expected type of {typeof(TEntity).Name}!");
    }
}
