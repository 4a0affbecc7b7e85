namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>
/// Chooses fighters. Each draw looks at the battle anew: it gathers a pool in the selector's own order and takes the
/// first one that the filter leaves of it.
/// </summary>
public abstract class EntitySelectorBase<TEntity> : ITargetSelector<TEntity> where TEntity : class, IBattleEntity
{
    readonly ITargetFilter<TEntity> _filter;
    readonly int _maxSelectionCount;
    readonly Dictionary<long, SelectionState<TEntity>> _selectionState = [];
    readonly List<TEntity> _pool = [];

    protected EntitySelectorBase(int maxSelectionCount, ITargetFilter<TEntity> filter)
    {
        filter.ThrowIfNull(nameof(filter));
        maxSelectionCount.ThrowIfNotPositive(nameof(maxSelectionCount));
        _filter = filter;
        _maxSelectionCount = maxSelectionCount;
    }

    public void InitDrawLoop(IAbilityContext abilityContext)
    {
        abilityContext.ThrowIfNull(nameof(abilityContext));
        var id = abilityContext.ExecutionId;
        _selectionState.SelectorThrowIfExists(id);
        _selectionState.Add(id, StartSelection(abilityContext));
    }

    public bool TryDrawTarget(long abilityExecutionId, out TEntity? target)
    {
        if (!_selectionState.TryGetValue(abilityExecutionId, out var state))
            _selectionState.SelectorThrowIfDoesntExist(abilityExecutionId);
        target = state!.SelectionCount < _maxSelectionCount ? ChooseTarget(state) : null;
        if (target is null)
        {
            _selectionState.Remove(abilityExecutionId);
            return false;
        }
        state.SelectionCount++;
        OnTargetDrawn(state, target);
        return true;
    }

    public virtual IEnumerable<TEntity> GetAllValidTargets() => throw new NotImplementedException();

    protected virtual SelectionState<TEntity> StartSelection(IAbilityContext abilityContext) => new();

    /// <summary>Fills the empty pool with all fighters that can be drawn now, the preferred ones first.</summary>
    protected abstract void GenerateOriginalPool(SelectionState<TEntity> selectionState, List<TEntity> pool);

    protected virtual void OnTargetDrawn(SelectionState<TEntity> selectionState, TEntity target)
    {
    }

    protected bool WasTargetOverriden(string entityLocalId) => _filter.IsTargetOverriden(entityLocalId);

    protected IEnumerable<TEntity> FilterHighestPriorityEntity(IReadOnlyList<TEntity> origPool) =>
        _filter.FilterTargets(origPool);

    TEntity? ChooseTarget(SelectionState<TEntity> state)
    {
        _pool.Clear();
        GenerateOriginalPool(state, _pool);
        if (_pool.Count == 0)
            return null;
        var preferred = FilterHighestPriorityEntity(_pool).AsList();
        return preferred.Count > 0 ? preferred[0] : null;
    }
}
