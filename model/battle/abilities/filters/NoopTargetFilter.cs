/*
 * Passes its targets through unchanged, so that a group without rules still has a first step.
 */
namespace Corvel.Model.Battle.Ability.Selector.Filter;

public sealed class NoopTargetFilter<T> : ITargetFilter<T>
{
    public IEnumerable<T> FilterTargets(IEnumerable<T> allTargets) => allTargets;

    public bool IsTargetOverriden(string entityLocalId) => false;
}
