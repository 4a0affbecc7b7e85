namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws those first who have the smallest part of their health left.</summary>
public sealed class LowestHealthSelector<TEntity>(
    IModelSource<TEntity> source, int maxSelectionCount, bool canSelectDeadTarget, ITargetFilter<TEntity> filter)
    : StatBasedSelectorBase<TEntity>(source, maxSelectionCount, canSelectDeadTarget, filter)
    where TEntity : class, IBattleEntity
{
    protected override int Compare(TEntity e1, TEntity e2) => HealthFraction(e1).CompareTo(HealthFraction(e2));
}
