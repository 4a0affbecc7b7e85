/*
 * Takes the previous target from the context when the execution starts and holds on to it, so a
 * later change in the context does not alter whom this execution draws.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the fighter whom the previous effect group of the same execution hit last.</summary>
public sealed class PreviousEffectBattleEntitySelector<TEntity>(
    IModelSource<TEntity> source, bool canSelectDeadTargets, ITargetFilter<TEntity> filter)
    : ContextualEntitySelector<TEntity>(source, canSelectDeadTargets, filter)
    where TEntity : class, IBattleEntity
{
    protected override TEntity GetTargetFromContext(IAbilityContext abilityContext)
    {
        var previousEntityTarget = abilityContext.PreviousBattleEntityTarget;
        // Without a previous target the start of the execution throws, so this selector cannot
        // serve an effect before which nobody was hit.
        previousEntityTarget.ThrowIfNull(nameof(abilityContext.PreviousBattleEntityTarget));
        return previousEntityTarget as TEntity ?? throw new InvalidOperationException(
            $"{nameof(previousEntityTarget)} {previousEntityTarget.LocalId} did not match the expected type of "
            + $"{typeof(TEntity).Name}!");
    }
}
