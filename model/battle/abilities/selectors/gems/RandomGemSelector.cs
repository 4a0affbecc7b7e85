/*
 * Shuffles the board's cells, drops those already drawn in this execution, filters the rest and
 * keeps as many as the maximum still allows.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws all its gems at once, or as many as the filter lets pass; further draws bring the rest.</summary>
public class RandomGemSelector(
    IReadOnlyGridModel<Gem> source, int maxSelectionCount, IRandomModel randomModel, ITargetFilter<GridIndex> filter)
    : RandomGridSelectorBase(source, maxSelectionCount, randomModel, filter, source.GetAllCells())
{
    readonly List<GridIndex> _candidates = new(source.Rows * source.Columns);

    protected override List<GridIndex> DrawCells(SelectionState<GridIndex> state)
    {
        _candidates.Clear();
        foreach (var cell in ShuffleIndices())
        {
            if (!state.SavedTargets.Contains(cell)) _candidates.Add(cell);
        }

        var drawn = Filter(_candidates);
        // With a maximum of 5, 3 already drawn and 4 that pass, 2 are kept.
        var count = System.Math.Min(drawn.Count, MaxSelectionCount - state.SelectionCount);
        drawn.RemoveRange(count, drawn.Count - count);
        state.SelectionCount += count;
        // Only drawn cells are saved; one that the filter rejected can still come up in a later
        // draw.
        state.SavedTargets.UnionWith(drawn);
        return drawn;
    }
}
