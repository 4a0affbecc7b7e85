/*
 * Lets the base class gather the pool and then shuffles it, which makes the first fighter that the
 * filter leaves a random one. Derived classes change the odds through who enters the pool and how
 * often, not through the shuffle.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws fighters at random; each draw shuffles everybody, so that one fighter can come more than once.</summary>
public class RandomEntitySelector<TEntity> : SourceSelectorBase<TEntity> where TEntity : class, IBattleEntity
{
    readonly IRandomModel _randomModel;

    public RandomEntitySelector(
        IModelSource<TEntity> source,
        int maxSelectionCount,
        bool canSelectDeadTargets,
        IRandomModel randomModel,
        ITargetFilter<TEntity> filter)
        : this(source, maxSelectionCount, canSelectDeadTargets, allowRepeat: true, randomModel, filter)
    {
    }

    /// <summary>
    /// For derived classes that must rule out repeats within one execution.
    /// </summary>
    protected RandomEntitySelector(
        IModelSource<TEntity> source,
        int maxSelectionCount,
        bool canSelectDeadTargets,
        bool allowRepeat,
        IRandomModel randomModel,
        ITargetFilter<TEntity> filter)
        : base(source, maxSelectionCount, canSelectDeadTargets, allowRepeat, filter)
    {
        randomModel.ThrowIfNull(nameof(randomModel));
        _randomModel = randomModel;
    }

    protected override void GenerateOriginalPool(SelectionState<TEntity> selectionState, List<TEntity> pool)
    {
        base.GenerateOriginalPool(selectionState, pool);
        // The same random state gives the same result only if the pool has the same members in the
        // same order before the shuffle, so whatever changes the pool ahead of this line also
        // changes the draw.
        pool.Shuffle(_randomModel);
    }
}
