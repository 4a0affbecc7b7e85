namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>
/// Draws fighters by a stat, each at most once. The stats are those at the moment of the draw, since the effects on one
/// target can change the others.
/// </summary>
/// <param name="rank">Who has the lowest comes first.</param>
public sealed class StatBasedSelector<TEntity>(
    IModelSource<TEntity> source,
    int maxSelectionCount,
    bool canSelectDeadTarget,
    ITargetFilter<TEntity> filter,
    Func<TEntity, FixedPoint> rank)
    : SourceSelectorBase<TEntity>(source, maxSelectionCount, canSelectDeadTarget, allowRepeat: false, filter)
    where TEntity : class, IBattleEntity
{
    protected override void GenerateOriginalPool(SelectionState<TEntity> selectionState, List<TEntity> pool)
    {
        base.GenerateOriginalPool(selectionState, pool);
        SortStable(pool);
    }

    /// <summary>Equals stay in the order of their side, which the sort of the library does not promise.</summary>
    void SortStable(List<TEntity> pool)
    {
        for (var i = 1; i < pool.Count; i++)
        {
            var entity = pool[i];
            var place = i;
            for (; place > 0 && rank(entity) < rank(pool[place - 1]); place--)
                pool[place] = pool[place - 1];
            pool[place] = entity;
        }
    }
}
