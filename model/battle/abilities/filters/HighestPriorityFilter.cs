namespace Corvel.Model.Battle.Ability.Selector.Filter;

/// <summary>Asks its filters by falling priority; the first one that keeps any target decides.</summary>
public sealed class HighestPriorityFilter<T> : ITargetFilter<T>
{
    readonly IReadOnlyList<ITargetFilter<T>> _priorityOrder;

    /// <summary>The others have not seen the last targets, so only this one can tell whether it imposed one.</summary>
    ITargetFilter<T>? _lastToDecide;

    public HighestPriorityFilter(IReadOnlyList<ITargetFilter<T>> priorityOrder)
    {
        priorityOrder.ThrowIfNullOrEmpty("");
        _priorityOrder = priorityOrder;
    }

    public IEnumerable<T> FilterTargets(IEnumerable<T> allTargets)
    {
        allTargets.ThrowIfNull(nameof(allTargets));
        var candidates = allTargets.AsList();
        _lastToDecide = null;
        for (var i = 0; i < _priorityOrder.Count; i++)
        {
            var filtered = _priorityOrder[i].FilterTargets(candidates);
            filtered.ThrowIfNull(nameof(filtered));
            var kept = filtered.AsList();
            if (kept.Count == 0) continue;
            _lastToDecide = _priorityOrder[i];
            return kept;
        }
        return [];
    }

    public bool IsTargetOverriden(string entityLocalId) => _lastToDecide?.IsTargetOverriden(entityLocalId) ?? false;
}
