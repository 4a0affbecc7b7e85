/*
 * Hands the base class the cells of row 0, one for each column, and expands such a first cell into
 * the whole column below it.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws one whole column after the other.</summary>
public sealed class ColumnOfGemsSelector(
    IReadOnlyGridModel<Gem> source, int maxSelectionCount, IRandomModel randomModel, ITargetFilter<GridIndex> filter)
    : RowOfGemsSelector(source, maxSelectionCount, randomModel, filter, source.GetRow(0))
{
    protected override List<GridIndex> GetLine(GridIndex firstCell) => Source.GetColumn(firstCell.Column);
}
