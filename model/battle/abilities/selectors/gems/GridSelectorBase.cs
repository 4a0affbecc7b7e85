namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Chooses gems. Each draw gives a list of cells, on which the effects then work as on one target.</summary>
public abstract class GridSelectorBase : ITargetSelector<List<GridIndex>>
{
    readonly ITargetFilter<GridIndex> _filter;

    protected GridSelectorBase(IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
    {
        source.ThrowIfNull(nameof(source));
        filter.ThrowIfNull(nameof(filter));
        Source = source;
        _filter = filter;
    }

    protected IReadOnlyGridModel<Gem> Source { get; }

    public abstract void InitDrawLoop(IAbilityContext abilityContext);

    public abstract bool TryDrawTarget(long abilityExecutionId, out List<GridIndex>? target);

    public virtual IEnumerable<List<GridIndex>> GetAllValidTargets() =>
        throw new NotSupportedException($"{GetType().Name} cant be used in manual selection.");

    /// <summary>A new list, since effects keep it while others draw.</summary>
    protected List<GridIndex> Filter(List<GridIndex> cells) => cells.Count == 0 ? [] : [.. _filter.FilterTargets(cells)];
}
