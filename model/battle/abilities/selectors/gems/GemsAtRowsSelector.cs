/*
 * Expands row numbers into the cells of those rows and leaves the bounds check and the filter to
 * the inherited SelectCells.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the gems of fixed rows.</summary>
public sealed class GemsAtRowsSelector : GemsAtIndicesSelector
{
    public GemsAtRowsSelector(
        int[] rows, int targetCount, IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
        : base(rows, targetCount, source, filter)
    {
        rows.ThrowIfNotSize(targetCount);
        foreach (var rowIndex in rows)
        {
            rowIndex.ThrowIfNegative(nameof(rowIndex));
            // With 8 rows, 7 is the highest number that passes.
            rowIndex.ThrowIfMoreThan(source.Rows - 1, "");
        }
    }

    protected override List<GridIndex> GetIndicesFromData()
    {
        // A row named twice still brings its cells once.
        var cells = new OrderedSet<GridIndex>();
        foreach (var row in Coordinates)
            cells.UnionWith(Source.GetRow(row));
        return [.. cells];
    }
}
