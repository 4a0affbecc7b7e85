namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the gems at fixed cells with the square around each of them, whatever the filter says of the neighbours.</summary>
public sealed class GemsAtIndicesAndNRangeNeighboursSelector : GemsAtIndicesSelector
{
    readonly int _range;

    public GemsAtIndicesAndNRangeNeighboursSelector(
        int[] indices, int targetCount, int range, IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
        : base(indices, targetCount, source, filter)
    {
        range.ThrowIfNotPositive(nameof(range));
        _range = range;
    }

    protected override List<GridIndex> SelectCells(IAbilityContext abilityContext) =>
        Source.GetSquaresAround(base.SelectCells(abilityContext), _range);
}
