namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>
/// Draws once for each execution. The cells are settled when the draw loop starts: the player picked them, or the content
/// or an earlier effect names them.
/// </summary>
public abstract class ManualSelectorBase(IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
    : GridSelectorBase(source, filter)
{
    /// <summary>Empty once the execution has drawn.</summary>
    readonly Dictionary<long, List<GridIndex>> _selectionState = [];

    public sealed override void InitDrawLoop(IAbilityContext abilityContext)
    {
        abilityContext.ThrowIfNull(nameof(abilityContext));
        _selectionState.SelectorThrowIfExists(abilityContext.ExecutionId);
        _selectionState.Add(abilityContext.ExecutionId, SelectCells(abilityContext));
    }

    public sealed override bool TryDrawTarget(long abilityExecutionId, out List<GridIndex>? target)
    {
        _selectionState.SelectorThrowIfDoesntExist(abilityExecutionId);
        target = _selectionState[abilityExecutionId];
        if (target.Count > 0)
        {
            _selectionState[abilityExecutionId] = [];
            return true;
        }
        _selectionState.Remove(abilityExecutionId);
        return false;
    }

    /// <summary>The filtered cells; none when the group shall run without a target.</summary>
    protected abstract List<GridIndex> SelectCells(IAbilityContext abilityContext);

    /// <summary>Content may name cells that this board does not have.</summary>
    protected void ThrowIfOutOfBounds(List<GridIndex> cells)
    {
        foreach (var cell in cells)
        {
            if (cell.Row < 0 || cell.Row >= Source.Rows)
                throw new IndexOutOfRangeException($"{cell} row out of bounds");
            if (cell.Column < 0 || cell.Column >= Source.Columns)
                throw new IndexOutOfRangeException($"{cell} column out of bounds");
        }
    }
}
