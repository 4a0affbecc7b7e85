/*
 * Turns weights into copies in the pool, which the base class then shuffles. After a draw the
 * other fighters of the source gain weight while the target keeps its own. The weights come from
 * outside and can be shared, so a draw by one selector shifts the odds for the others.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>
/// Draws fighters at random, those who were passed over lately more often. All enemies share the weights of their turn,
/// so that their attacks spread over the team.
/// </summary>
public class WeightedRandomSelector<TEntity> : RandomEntitySelector<TEntity> where TEntity : class, IBattleEntity
{
    readonly SelectionWeights<IBattleEntity> _entityWeights;

    public WeightedRandomSelector(
        IModelSource<TEntity> source,
        int maxSelectionCount,
        bool canSelectDeadTarget,
        IRandomModel randomModel,
        ITargetFilter<TEntity> filter,
        SelectionWeights<IBattleEntity>? entityWeights)
        : this(source, maxSelectionCount, canSelectDeadTarget, allowRepeat: true, randomModel, filter, entityWeights)
    {
    }

    protected WeightedRandomSelector(
        IModelSource<TEntity> source,
        int maxSelectionCount,
        bool canSelectDeadTarget,
        bool allowRepeat,
        IRandomModel randomModel,
        ITargetFilter<TEntity> filter,
        SelectionWeights<IBattleEntity>? entityWeights)
        : base(source, maxSelectionCount, canSelectDeadTarget, allowRepeat, randomModel, filter)
    {
        entityWeights.ThrowIfNull(nameof(entityWeights));
        _entityWeights = entityWeights;
    }

    /// <summary>Who weighs more stands in the pool more often.</summary>
    protected override void AddToPool(TEntity entity, List<TEntity> pool)
    {
        // Weights 1 and 3 make a pool of four entries, so the chances are 1 in 4 and 3 in 4 if the
        // filter leaves all of them. A weight of 0 adds nobody.
        for (var copies = _entityWeights.GetOrAddWeight(entity); copies > 0; copies--)
            pool.Add(entity);
    }

    protected override bool CanBeDrawn(SelectionState<TEntity> selectionState, TEntity entity)
    {
        // The check also tidies up: a dead fighter who cannot be selected loses its weight here,
        // before the base class turns it down.
        if (!CanSelectDeadTargets && !entity.IsAlive) _entityWeights.TryRemoveWeight(entity);
        return base.CanBeDrawn(selectionState, entity);
    }

    protected override void OnTargetDrawn(SelectionState<TEntity> selectionState, TEntity target)
    {
        base.OnTargetDrawn(selectionState, target);
        // A target that the filter overrode does not shift the weights, but the base call above
        // has already saved it against repeats.
        if (WasTargetOverriden(target.LocalId)) return;
        var models = Source.Models;
        for (var i = 0; i < models.Count; i++)
        {
            // HasWeight keeps out those whose weight was removed, so only fighters who still take
            // part gain.
            if (!models[i].Equals(target) && _entityWeights.HasWeight(models[i]))
                _entityWeights.IncrementWeight(models[i]);
        }
    }
}
