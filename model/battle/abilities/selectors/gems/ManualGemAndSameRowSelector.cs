/*
 * Takes the row from the grid by the picked cell's index; only the picked gem passes through the
 * filter.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Adds the rest of the picked gem's row.</summary>
public sealed class ManualGemAndSameRowSelector(IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
    : ManualGemSelector(source, filter)
{
    protected override List<GridIndex> GetAdditionalTargets(GridIndex mainTarget)
    {
        var row = Source.GetRow(mainTarget.Row);
        // The base class already lists it.
        row.Remove(mainTarget);
        return row;
    }
}
