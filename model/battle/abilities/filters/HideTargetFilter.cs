namespace Corvel.Model.Battle.Ability.Selector.Filter;

using Corvel.Model.Battle.Entity;

/// <summary>Keeps hiding targets from their rivals, unless all of them hide.</summary>
public sealed class HideTargetFilter<TEntity>(Type ownerType) : ITargetFilter<TEntity> where TEntity : IBattleEntity
{
    readonly bool _isTargetFriendly = TargetFilterHelper.IsTargetFriendly(ownerType, typeof(TEntity));
    readonly List<string> _lastNotHidingTargets = [];

    public IEnumerable<TEntity> FilterTargets(IEnumerable<TEntity> allTargets)
    {
        allTargets.ThrowIfNull(nameof(allTargets));
        _lastNotHidingTargets.Clear();
        if (_isTargetFriendly)
            return allTargets;

        var visible = new List<TEntity>();
        foreach (var target in allTargets)
        {
            if (target.IsHiding)
                continue;
            visible.Add(target);
            _lastNotHidingTargets.Add(target.LocalId);
        }
        return visible.Count == 0 ? allTargets : visible;
    }

    public bool IsTargetOverriden(string entityLocalId) =>
        !_isTargetFriendly && !_lastNotHidingTargets.Contains(entityLocalId);
}
