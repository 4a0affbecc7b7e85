namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws each fighter at most once.</summary>
public class RandomNonduplicateSelector<TEntity>(
    IModelSource<TEntity> source,
    int maxSelectionCount,
    bool canSelectDeadTarget,
    IRandomModel randomModel,
    ITargetFilter<TEntity> filter)
    : RandomEntitySelector<TEntity>(source, maxSelectionCount, canSelectDeadTarget, allowRepeat: false, randomModel, filter)
    where TEntity : class, IBattleEntity;
