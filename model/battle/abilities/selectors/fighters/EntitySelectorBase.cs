namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>
/// Chooses fighters. Each draw looks at the battle anew: it gathers a pool in the selector's own order and takes the
/// first one that the filter leaves of it.
/// </summary>
public abstract class EntitySelectorBase<TEntity> : ITargetSelector<TEntity> where TEntity : class, IBattleEntity
{
    readonly ITargetFilter<TEntity> _filter;
    readonly int _maxSelectionCount;
    readonly List<TEntity> _pool = [];

    /// <summary>The youngest execution; each knows the one that it interrupted, since abilities re-enter.</summary>
    SelectionState<TEntity>? _youngest;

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
        if (Find(id) is not null)
            throw new InvalidOperationException($"Ability execution with id {id} has already been registered");
        var state = StartSelection(abilityContext);
        (state.ExecutionId, state.Interrupted) = (id, _youngest);
        _youngest = state;
    }

    public bool TryDrawTarget(long abilityExecutionId, out TEntity? target)
    {
        var state = Find(abilityExecutionId)
            ?? throw new InvalidOperationException($"Ability execution {abilityExecutionId} hasn't been registered yet!");
        target = state.SelectionCount < _maxSelectionCount ? ChooseTarget(state) : null;
        if (target is null)
        {
            // Those above it have ended with their owner's death, before their last draw.
            _youngest = state.Interrupted;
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

    SelectionState<TEntity>? Find(long executionId)
    {
        var state = _youngest;
        while (state is not null && state.ExecutionId != executionId)
            state = state.Interrupted;
        return state;
    }

    TEntity? ChooseTarget(SelectionState<TEntity> state)
    {
        _pool.Clear();
        GenerateOriginalPool(state, _pool);
        if (_pool.Count == 0) return null;
        var preferred = FilterHighestPriorityEntity(_pool).AsList();
        return preferred.Count > 0 ? preferred[0] : null;
    }
}
