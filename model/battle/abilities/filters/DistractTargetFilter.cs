/*
 * Keeps the rivals whose IsDistracting is set and remembers the LocalId of the first for
 * IsTargetOverriden; friendly targets give an empty result, which FallbackCompositeFilter answers
 * with the list from the step before.
 */
namespace Corvel.Model.Battle.Ability.Selector.Filter;

/// <summary>Draws rivals to the targets that distract them. No result means that nobody does.</summary>
public sealed class DistractTargetFilter<TEntity>(Type ownerType) : ITargetFilter<TEntity> where TEntity : IBattleEntity
{
    readonly bool _isTargetFriendly = TargetFilterHelper.IsTargetFriendly(ownerType, typeof(TEntity));
    string _lastTargetSelected = "";

    public IEnumerable<TEntity> FilterTargets(IEnumerable<TEntity> allTargets)
    {
        allTargets.ThrowIfNull("");
        // Reset ahead of the returns, so that the choice of an earlier filtering does not outlive
        // it.
        _lastTargetSelected = "";
        if (_isTargetFriendly) return [];

        List<TEntity>? distracting = null;
        var targets = allTargets.AsList();
        for (var i = 0; i < targets.Count; i++)
        {
            if (targets[i].IsDistracting) (distracting ??= []).Add(targets[i]);
        }
        if (distracting is null) return [];
        _lastTargetSelected = distracting[0].LocalId;
        return distracting;
    }

    public bool IsTargetOverriden(string entityLocalId) => !_isTargetFriendly && entityLocalId == _lastTargetSelected;
}
