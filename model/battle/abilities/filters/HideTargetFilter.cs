/*
 * Drops hiding rivals and notes the LocalIds of the visible ones, which IsTargetOverriden consults
 * until the next filtering.
 */
namespace Corvel.Model.Battle.Ability.Selector.Filter;

/// <summary>Keeps hiding targets from their rivals, unless all of them hide.</summary>
public sealed class HideTargetFilter<TEntity>(Type ownerType) : ITargetFilter<TEntity> where TEntity : IBattleEntity
{
    readonly bool _isTargetFriendly = TargetFilterHelper.IsTargetFriendly(ownerType, typeof(TEntity));
    readonly List<string> _lastNotHidingTargets = [];

    public IEnumerable<TEntity> FilterTargets(IEnumerable<TEntity> allTargets)
    {
        allTargets.ThrowIfNull(nameof(allTargets));
        _lastNotHidingTargets.Clear();
        if (_isTargetFriendly) return allTargets;

        // The targets are gone through twice, which a sequence produced on the way might not
        // allow.
        var targets = allTargets.AsList();
        for (var i = 0; i < targets.Count; i++)
        {
            if (!targets[i].IsHiding) _lastNotHidingTargets.Add(targets[i].LocalId);
        }
        // Of 3 targets with 1 hiding, 2 ids are noted and 2 targets returned; with 0 or 3 ids the
        // whole list goes back.
        var isAnyLeftOut = _lastNotHidingTargets.Count > 0 && _lastNotHidingTargets.Count < targets.Count;
        return isAnyLeftOut ? targets.Where(target => !target.IsHiding).ToList() : targets;
    }

    public bool IsTargetOverriden(string entityLocalId) =>
        !_isTargetFriendly && !_lastNotHidingTargets.Contains(entityLocalId);
}
