namespace Corvel.Model.Battle.Ability.Selector;

using Corvel.Model.Battle.Ability.Selector.Filter;
using Corvel.Model.Battle.Match3;
using Corvel.Model.Battle.Match3.Generic;
using Orlend.Sdk.Math;

/// <summary>Draws one whole column after the other.</summary>
public sealed class ColumnOfGemsSelector(
    IReadOnlyGridModel<Gem> source, int maxSelectionCount, IRandomModel randomModel, ITargetFilter<GridIndex> filter)
    : RowOfGemsSelector(source, maxSelectionCount, randomModel, filter, source.GetRow(0))
{
    protected override List<GridIndex> GetLine(GridIndex firstCell) => Source.GetColumn(firstCell.Column);
}
