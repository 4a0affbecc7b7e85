/*
 * Joins several target filters so that they act as one.
 */
namespace Corvel.Model.Battle.Ability.Selector.Filter;

/// <summary>Hands what one filter leaves to the next.</summary>
public sealed class CompositeTargetFilter<T> : ITargetFilter<T>
{
    readonly ITargetFilter<T>[] _filters;

    public CompositeTargetFilter(params ITargetFilter<T>[] filters)
    {
        filters.ThrowIfNullOrEmpty(nameof(filters));
        _filters = filters;
    }

    public IEnumerable<T> FilterTargets(IEnumerable<T> allTargets)
    {
        allTargets.ThrowIfNull(nameof(allTargets));
        // Order matters: if the first filter leaves three of five targets, the second sees only
        // those three.
        foreach (var filter in _filters)
            allTargets = filter.FilterTargets(allTargets);
        return allTargets;
    }

    public bool IsTargetOverriden(string entityLocalId)
    {
        // One filter that overrides the target is enough, and the rest are not asked.
        foreach (var filter in _filters)
        {
            if (filter.IsTargetOverriden(entityLocalId)) return true;
        }
        return false;
    }
}
