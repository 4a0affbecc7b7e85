namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>What one execution has drawn from one selector so far.</summary>
public class SelectionState<T>
{
    HashSet<T>? _savedTargets;

    internal long ExecutionId { get; set; }

    internal SelectionState<T>? Interrupted { get; set; }

    public int SelectionCount { get; set; }

    public HashSet<T> SavedTargets => _savedTargets ??= [];
}
