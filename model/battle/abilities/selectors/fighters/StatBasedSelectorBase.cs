namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>
/// Draws fighters by a stat, each at most once. The stats are those at the moment of the draw, since the effects on one
/// target can change the others.
/// </summary>
public abstract class StatBasedSelectorBase<TEntity>(
    IModelSource<TEntity> source, int maxSelectionCount, bool canSelectDeadTarget, ITargetFilter<TEntity> filter)
    : SourceSelectorBase<TEntity>(source, maxSelectionCount, canSelectDeadTarget, allowRepeat: false, filter)
    where TEntity : class, IBattleEntity
{
    protected override void GenerateOriginalPool(SelectionState<TEntity> selectionState, List<TEntity> pool)
    {
        base.GenerateOriginalPool(selectionState, pool);
        SortStable(pool);
    }

    /// <summary>Below 0 when the first fighter comes before the second.</summary>
    protected abstract int Compare(TEntity e1, TEntity e2);

    protected static FixedPoint HealthFraction(TEntity entity) => entity.CurrentHealth / entity.MaxHealth;

    /// <summary>Equals stay in the order of their side, which the sort of the library does not promise.</summary>
    void SortStable(List<TEntity> pool)
    {
        for (var i = 1; i < pool.Count; i++)
        {
            var entity = pool[i];
            var place = i;
            for (; place > 0 && Compare(entity, pool[place - 1]) < 0; place--)
                pool[place] = pool[place - 1];
            pool[place] = entity;
        }
    }
}
