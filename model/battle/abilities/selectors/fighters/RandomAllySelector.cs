namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws among the fighters at the owner's side. The owner is not even shuffled with them.</summary>
public sealed class RandomAllySelector<TEntity> : RandomEntitySelector<TEntity> where TEntity : class, IBattleEntity
{
    readonly TEntity _owner;

    public RandomAllySelector(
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

    protected override bool CanBeDrawn(SelectionState<TEntity> selectionState, TEntity entity) =>
        entity.LocalId != _owner.LocalId && base.CanBeDrawn(selectionState, entity);
}
