namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>
/// Draws cells from a list that each draw shuffles. The list keeps its order from one execution to the next: the random
/// numbers of the whole battle decide every pick.
/// </summary>
public abstract class RandomGridSelectorBase : GridSelectorBase
{
    readonly IRandomModel _randomModel;
    readonly List<GridIndex> _cachedIndices;
    readonly Dictionary<long, SelectionState<GridIndex>> _selectionState = [];

    protected RandomGridSelectorBase(
        IReadOnlyGridModel<Gem> source,
        int maxSelectionCount,
        IRandomModel randomModel,
        ITargetFilter<GridIndex> filter,
        List<GridIndex> indices)
        : base(source, filter)
    {
        randomModel.ThrowIfNull(nameof(randomModel));
        _randomModel = randomModel;
        MaxSelectionCount = maxSelectionCount;
        _cachedIndices = indices;
    }

    protected int MaxSelectionCount { get; }

    public override void InitDrawLoop(IAbilityContext abilityContext)
    {
        _selectionState.SelectorThrowIfExists(abilityContext.ExecutionId);
        _selectionState.Add(abilityContext.ExecutionId, new SelectionState<GridIndex>());
    }

    public override bool TryDrawTarget(long abilityExecutionId, out List<GridIndex>? target)
    {
        _selectionState.SelectorThrowIfDoesntExist(abilityExecutionId);
        var state = _selectionState[abilityExecutionId];
        target = state.SelectionCount < MaxSelectionCount ? DrawCells(state) : [];
        if (target.Count > 0) return true;
        _selectionState.Remove(abilityExecutionId);
        return false;
    }

    /// <summary>Draws once and notes it in the state; nothing when there is nothing left.</summary>
    protected abstract List<GridIndex> DrawCells(SelectionState<GridIndex> state);

    protected List<GridIndex> ShuffleIndices() => _cachedIndices.Shuffle(_randomModel);
}
