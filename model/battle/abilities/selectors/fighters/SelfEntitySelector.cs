/*
 * Offers the one fighter it was given, with no check of life or side, though the filter of the
 * base class can still leave it out. The limit of 1 ends the execution after that draw.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the owner of the ability once, dead or alive.</summary>
public sealed class SelfEntitySelector<TEntity> : EntitySelectorBase<TEntity> where TEntity : class, IBattleEntity
{
    readonly TEntity _source;

    public SelfEntitySelector(TEntity source, ITargetFilter<TEntity> filter) : base(1, filter)
    {
        source.ThrowIfNull(nameof(source));
        _source = source;
    }

    protected override void GenerateOriginalPool(SelectionState<TEntity> selectionState, List<TEntity> pool) =>
        pool.Add(_source);
}
