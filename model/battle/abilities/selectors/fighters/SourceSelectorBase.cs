/*
 * Gathers the pool in the order of the source: CanBeDrawn decides on each fighter and AddToPool
 * enters it, and derived classes can override both. After a draw OnTargetDrawn saves the target
 * where repeats are barred, so that CanBeDrawn leaves it out of the next pool.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Chooses among the fighters of one side, with or without its dead.</summary>
public abstract class SourceSelectorBase<TEntity> : EntitySelectorBase<TEntity> where TEntity : class, IBattleEntity
{
    /// <param name="allowRepeat">Whether one execution may draw the same fighter again.</param>
    protected SourceSelectorBase(
        IModelSource<TEntity> source,
        int maxSelectionCount,
        bool canSelectDeadTargets,
        bool allowRepeat,
        ITargetFilter<TEntity> filter)
        : base(maxSelectionCount, filter)
    {
        source.ThrowIfNull(nameof(source));
        Source = source;
        CanSelectDeadTargets = canSelectDeadTargets;
        AllowRepeat = allowRepeat || maxSelectionCount == 1; // whoever draws once need not remember whom
    }

    protected IModelSource<TEntity> Source { get; }

    protected bool CanSelectDeadTargets { get; }

    protected bool AllowRepeat { get; }

    protected override void GenerateOriginalPool(SelectionState<TEntity> selectionState, List<TEntity> pool)
    {
        var models = Source.Models;
        pool.EnsureCapacity(models.Count);
        for (var i = 0; i < models.Count; i++)
        {
            if (CanBeDrawn(selectionState, models[i])) AddToPool(models[i], pool);
        }
    }

    /// <summary>
    /// An override may add a fighter several times to raise its odds.
    /// </summary>
    protected virtual void AddToPool(TEntity entity, List<TEntity> pool) => pool.Add(entity);

    /// <summary>
    /// Overrides need to call this one too, or the dead and those already drawn get back into the
    /// pool.
    /// </summary>
    protected virtual bool CanBeDrawn(SelectionState<TEntity> selectionState, TEntity entity) =>
        (CanSelectDeadTargets || entity.IsAlive) && (AllowRepeat || !selectionState.SavedTargets.Contains(entity));

    protected override void OnTargetDrawn(SelectionState<TEntity> selectionState, TEntity target)
    {
        // The targets are saved in the state of the execution, so another execution can draw the
        // same fighter again.
        if (!AllowRepeat) selectionState.SavedTargets.Add(target);
    }
}
