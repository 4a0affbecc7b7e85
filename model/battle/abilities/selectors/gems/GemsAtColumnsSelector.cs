/*
 * Checks the columns once, on construction, and turns them into cells when the indices are asked
 * for, column by column in the given order.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the gems of fixed columns.</summary>
public sealed class GemsAtColumnsSelector : GemsAtIndicesSelector
{
    public GemsAtColumnsSelector(
        int[] columns, int targetCount, IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
        : base(columns, targetCount, source, filter)
    {
        columns.ThrowIfNotSize(targetCount);
        foreach (var columnIndex in columns)
        {
            columnIndex.ThrowIfNegative(nameof(columnIndex));
            // Columns count from 0, so a board of 7 accepts 0 to 6.
            columnIndex.ThrowIfMoreThan(source.Columns - 1, "");
        }
    }

    protected override List<GridIndex> GetIndicesFromData()
    {
        // A column that is given twice adds its cells only once.
        var cells = new OrderedSet<GridIndex>();
        foreach (var column in Coordinates)
            cells.UnionWith(Source.GetColumn(column));
        return [.. cells];
    }
}
