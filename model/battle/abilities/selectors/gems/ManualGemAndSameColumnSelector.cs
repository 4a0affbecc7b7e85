/*
 * Takes the column from the grid by the picked cell's index; only the picked gem passes through
 * the filter.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Adds the rest of the picked gem's column.</summary>
public sealed class ManualGemAndSameColumnSelector(IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
    : ManualGemSelector(source, filter)
{
    protected override List<GridIndex> GetAdditionalTargets(GridIndex mainTarget)
    {
        var column = Source.GetColumn(mainTarget.Column);
        // The base class already lists it.
        column.Remove(mainTarget);
        return column;
    }
}
