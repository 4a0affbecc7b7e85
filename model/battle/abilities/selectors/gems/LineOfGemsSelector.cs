/*
 * Lets one cell stand for a whole line: the cells of row 0 for the columns, those of column 0 for
 * the rows. A draw shuffles these cells, takes the first that the execution has not tried, and
 * expands it into its line.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws one whole row, or column, after the other. Lines of which the filter leaves nothing do not count.</summary>
public sealed class LineOfGemsSelector(
    bool isColumn,
    IReadOnlyGridModel<Gem> source,
    int maxSelectionCount,
    IRandomModel randomModel,
    ITargetFilter<GridIndex> filter)
    : RandomGridSelectorBase(source, maxSelectionCount, randomModel, filter, isColumn ? source.GetRow(0) : source.GetColumn(0))
{
    protected override List<GridIndex> DrawCells(SelectionState<GridIndex> state)
    {
        while (TrySelectNextLine(state, out var firstCell))
        {
            var cells = Filter(isColumn ? Source.GetColumn(firstCell.Column) : Source.GetRow(firstCell.Row));
            // The line stays in SavedTargets, so it is not tried again and the loop must end.
            if (cells.Count == 0) continue;
            state.SelectionCount++;
            return cells;
        }
        return [];
    }

    bool TrySelectNextLine(SelectionState<GridIndex> state, out GridIndex firstCell)
    {
        // Shuffles anew for each attempt, even the one that finds no line left.
        foreach (var line in ShuffleIndices())
        {
            if (!state.SavedTargets.Add(line)) continue;
            firstCell = line;
            return true;
        }
        firstCell = default;
        return false;
    }
}
