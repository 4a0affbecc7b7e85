namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws each fighter at most once, those who were passed over lately more often.</summary>
public sealed class WeightedRandomNonduplicateSelector<TEntity>(
    IModelSource<TEntity> source,
    int maxSelectionCount,
    bool canSelectDeadTarget,
    IRandomModel randomModel,
    ITargetFilter<TEntity> filter,
    SelectionWeights<IBattleEntity>? entityWeights)
    : WeightedRandomSelector<TEntity>(
        source, maxSelectionCount, canSelectDeadTarget, allowRepeat: false, randomModel, filter, entityWeights)
    where TEntity : class, IBattleEntity;
