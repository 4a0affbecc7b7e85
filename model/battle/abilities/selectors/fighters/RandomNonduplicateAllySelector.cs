namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>
/// Draws each fighter at the owner's side at most once. Unlike for <see cref="RandomAllySelector{TEntity}"/> the owner is
/// shuffled with the others and left out after that: all devices must draw the same numbers.
/// </summary>
public sealed class RandomNonduplicateAllySelector<TEntity> : RandomNonduplicateSelector<TEntity>
    where TEntity : class, IBattleEntity
{
    readonly TEntity _owner;

    public RandomNonduplicateAllySelector(
        TEntity owner,
        IModelSource<TEntity> source,
        int maxSelectionCount,
        bool canSelectDeadTarget,
        IRandomModel randomModel,
        ITargetFilter<TEntity> filter)
        : base(source, maxSelectionCount, canSelectDeadTarget, randomModel, filter)
    {
        owner.ThrowIfNull("");
        _owner = owner;
    }

    protected override void GenerateOriginalPool(SelectionState<TEntity> selectionState, List<TEntity> pool)
    {
        base.GenerateOriginalPool(selectionState, pool);
        for (var i = pool.Count - 1; i >= 0; i--)
        {
            if (pool[i].LocalId == _owner.LocalId) pool.RemoveAt(i);
        }
    }
}
