/*
 * Orders the pool of the base class by the current attack, read anew at each draw.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws those first who hit hardest.</summary>
public sealed class HighestAttackSelector<TEntity>(
    IModelSource<TEntity> source, int maxSelectionCount, bool canSelectDeadTarget, ITargetFilter<TEntity> filter)
    : StatBasedSelectorBase<TEntity>(source, maxSelectionCount, canSelectDeadTarget, filter)
    where TEntity : class, IBattleEntity
{
    /// <summary>
    /// The swapped operands sort downwards: for attacks 30 and 50 the result is above 0, so 50
    /// comes first.
    /// </summary>
    protected override int Compare(TEntity e1, TEntity e2) => e2.CurrentAttack.CompareTo(e1.CurrentAttack);
}
