/*
 * Stores the owner's faction in the state of the execution and compares each fighter's present
 * faction with it at every draw. A later change of the owner's colour therefore does not affect a
 * running execution, but a change of another fighter's does.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws everybody once who has the colour that the owner has when the execution starts.</summary>
public sealed class SameFactionEntitiesSelector<TEntity> : SourceSelectorBase<TEntity> where TEntity : class, IBattleEntity
{
    readonly IBattleEntity _owner;

    /// <summary>
    /// With int.MaxValue as the limit, the draws end only when the pool is empty, that is, when
    /// every match has been saved as drawn or the filter leaves nobody.
    /// </summary>
    public SameFactionEntitiesSelector(
        IBattleEntity owner, IModelSource<TEntity> source, bool canSelectDeadTargets, ITargetFilter<TEntity> filter)
        : base(source, int.MaxValue, canSelectDeadTargets, allowRepeat: false, filter)
    {
        owner.ThrowIfNull(nameof(owner));
        _owner = owner;
    }

    protected override SelectionState<TEntity> StartSelection(IAbilityContext abilityContext) =>
        new FactionEntities(_owner.Faction);

    protected override bool CanBeDrawn(SelectionState<TEntity> selectionState, TEntity entity) =>
        entity.Faction == ((FactionEntities)selectionState).Faction && base.CanBeDrawn(selectionState, entity);

    sealed class FactionEntities(FactionColor faction) : SelectionState<TEntity>
    {
        public FactionColor Faction { get; } = faction;
    }
}
