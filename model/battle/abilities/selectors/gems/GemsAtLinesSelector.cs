/*
 * Expands line numbers into the cells of those rows or columns, which the inherited SelectCells
 * then checks and filters.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the gems of fixed rows or columns.</summary>
public sealed class GemsAtLinesSelector : GemsAtIndicesSelector
{
    readonly bool _areColumns;

    public GemsAtLinesSelector(
        bool areColumns, int[] lines, int targetCount, IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
        : base(lines, targetCount, source, filter)
    {
        lines.ThrowIfNotSize(targetCount);
        foreach (var line in lines)
        {
            line.ThrowIfNegative(areColumns ? "columnIndex" : "rowIndex");
            // Lines count from zero: with 8 columns, 7 passes and 8 throws.
            line.ThrowIfMoreThan((areColumns ? source.Columns : source.Rows) - 1, "");
        }
        _areColumns = areColumns;
    }

    protected override List<GridIndex> GetIndicesFromData()
    {
        // A set, so that a line named twice brings its cells only once.
        var cells = new OrderedSet<GridIndex>();
        foreach (var line in Coordinates)
            cells.UnionWith(_areColumns ? Source.GetColumn(line) : Source.GetRow(line));
        return [.. cells];
    }
}
