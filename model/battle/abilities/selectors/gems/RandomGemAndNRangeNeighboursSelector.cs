namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws random gems with the square around each of them, whatever the filter says of the neighbours.</summary>
public sealed class RandomGemAndNRangeNeighboursSelector : RandomGemSelector
{
    readonly int _range;

    public RandomGemAndNRangeNeighboursSelector(
        IReadOnlyGridModel<Gem> source,
        int maxSelectionCount,
        int range,
        IRandomModel randomModel,
        ITargetFilter<GridIndex> filter)
        : base(source, maxSelectionCount, randomModel, filter)
    {
        range.ThrowIfNotPositive(nameof(range));
        _range = range;
    }

    protected override List<GridIndex> DrawCells(SelectionState<GridIndex> state) =>
        Source.GetSquaresAround(base.DrawCells(state), _range);
}
