/*
 * Works on first cells, one for each line, instead of on whole lines. A draw shuffles them, takes
 * the first that this execution has not tried, and has GetLine expand it. The base class repeats
 * this until the maximum is reached or a draw comes back empty.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws one whole row after the other. Rows of which the filter leaves nothing do not count.</summary>
public class RowOfGemsSelector : RandomGridSelectorBase
{
    /// <summary>
    /// Column 0 holds one cell of each row.
    /// </summary>
    public RowOfGemsSelector(
        IReadOnlyGridModel<Gem> source, int maxSelectionCount, IRandomModel randomModel, ITargetFilter<GridIndex> filter)
        : this(source, maxSelectionCount, randomModel, filter, source.GetColumn(0))
    {
    }

    /// <param name="firstCells">Stand for the lines from which the selector draws.</param>
    protected RowOfGemsSelector(
        IReadOnlyGridModel<Gem> source,
        int maxSelectionCount,
        IRandomModel randomModel,
        ITargetFilter<GridIndex> filter,
        List<GridIndex> firstCells)
        : base(source, maxSelectionCount, randomModel, filter, firstCells)
    {
    }

    protected override List<GridIndex> DrawCells(SelectionState<GridIndex> state)
    {
        while (TrySelectNextLine(state, out var firstCell))
        {
            var cells = Filter(GetLine(firstCell));
            // The row is already in SavedTargets, so skipping it cannot loop forever, and the
            // count stays as it was.
            if (cells.Count == 0)
                continue;
            state.SelectionCount++;
            return cells;
        }
        return [];
    }

    /// <summary>
    /// An override must fit the firstCells given to the protected constructor.
    /// </summary>
    protected virtual List<GridIndex> GetLine(GridIndex firstCell) => Source.GetRow(firstCell.Row);

    bool TrySelectNextLine(SelectionState<GridIndex> state, out GridIndex firstCell)
    {
        foreach (var line in ShuffleIndices())
        {
            // Add returns false for a line that was tried before.
            if (!state.SavedTargets.Add(line))
                continue;
            firstCell = line;
            return true;
        }
        firstCell = default;
        return false;
    }
}
