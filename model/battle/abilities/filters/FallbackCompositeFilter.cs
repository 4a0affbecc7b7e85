/*
 * Chains three filters, each fed with what the one before it kept. TargetFilterFactory puts a rule
 * first, then HideTargetFilter, then DistractTargetFilter, so a distracting fighter counts only if
 * the hiding step left it in. For IsTargetOverriden, a yes from one of the three is enough.
 */
namespace Corvel.Model.Battle.Ability.Selector.Filter;

/// <summary>Narrows the targets in three steps. The last two never leave nothing: then the step before them counts.</summary>
public sealed class FallbackCompositeFilter<T> : ITargetFilter<T>
{
    readonly ITargetFilter<T> _primaryFilter;
    readonly ITargetFilter<T> _secondaryFilter;
    readonly ITargetFilter<T> _tertiaryFilter;

    public FallbackCompositeFilter(
        ITargetFilter<T> primaryFilter, ITargetFilter<T> secondaryFilter, ITargetFilter<T> tertiaryFilter)
    {
        primaryFilter.ThrowIfNull(nameof(primaryFilter));
        secondaryFilter.ThrowIfNull(nameof(secondaryFilter));
        tertiaryFilter.ThrowIfNull(nameof(tertiaryFilter));
        _primaryFilter = primaryFilter;
        _secondaryFilter = secondaryFilter;
        _tertiaryFilter = tertiaryFilter;
    }

    public IEnumerable<T> FilterTargets(IEnumerable<T> allTargets)
    {
        var first = _primaryFilter.FilterTargets(allTargets).AsList();
        // Only an empty first step makes the whole result empty, which lets HighestPriorityFilter
        // go on to its next rule.
        if (first.Count == 0) return first;
        var second = _secondaryFilter.FilterTargets(first).AsList();
        if (second.Count == 0) return first;
        var third = _tertiaryFilter.FilterTargets(second).AsList();
        // If the steps keep 5, 3 and 0 targets, the 3 of the second step are returned.
        return third.Count > 0 ? third : second;
    }

    public bool IsTargetOverriden(string entityLocalId) =>
        _primaryFilter.IsTargetOverriden(entityLocalId)
        || _secondaryFilter.IsTargetOverriden(entityLocalId)
        || _tertiaryFilter.IsTargetOverriden(entityLocalId);
}
