/*
 * Turns an effect group's definition into a selector over the gem grid. A target here is a list of
 * grid cells, so a single draw can stand for a whole row, column or neighbourhood. CreateSelector
 * builds the gem filter first, then picks the selector by id and reads the id's own arguments only
 * in the cases that have them. Ids that aim at characters or enemies end in the default case and
 * throw.
 */
namespace Corvel.Model.Battle.Ability.Effects;

using static Corvel.Model.Battle.Ability.TargetSelectorsDataTypes;

/// <summary>Makes the selectors of effect groups that aim at gems.</summary>
public sealed class GridSelectorFactory
{
    readonly IReadOnlyGridModel<Gem> _gemGrid;
    readonly IRandomModel _randomModel;
    readonly TargetFilterFactory _targetFilterFactory = new();

    public GridSelectorFactory(IReadOnlyGridModel<Gem> gemGrid, IRandomModel randomModel)
    {
        // Both models are checked here so that a missing one shows when the factory is built, not
        // when some ability first asks for a selector.
        gemGrid.ThrowIfNull(nameof(gemGrid));
        randomModel.ThrowIfNull(nameof(randomModel));
        _gemGrid = gemGrid;
        _randomModel = randomModel;
    }

    public ITargetSelector<List<GridIndex>> CreateSelector(IBattleEntity source, EffectGroupDefinition effectGroupDefinition)
    {
        var gems = _gemGrid;
        var random = _randomModel;
        var count = effectGroupDefinition.TargetCount;
        // The filters get the grid as well as the expressions, unlike those for entities, which
        // get the owner's type.
        var filter = _targetFilterFactory.CreateGemFilters(gems, effectGroupDefinition.TargetFilterPriorityExpressions);
        switch (effectGroupDefinition.TargetSelectorId)
        {
            case TargetSelectorId.RandomGem:
                return new RandomGemSelector(gems, count, random, filter);
            case TargetSelectorId.RandomRowOfGems:
                return new LineOfGemsSelector(isColumn: false, gems, count, random, filter);
            case TargetSelectorId.RandomColumnOfGems:
                return new LineOfGemsSelector(isColumn: true, gems, count, random, filter);
            // The manual selectors from here on take no count, apart from the one for the same
            // color. MaximumEffectGroupTargets holds those without a count to a single target.
            case TargetSelectorId.ManuallySelectedGem:
                return new ManualGemSelector(gems, filter);
            case TargetSelectorId.ManuallySelectedGemAndAdjacent:
                return new ManualGemAndAdjacentSelector(ManualGemAndAdjacentSelector.AllSides, gems, filter);
            case TargetSelectorId.ManuallySelectedGemAndAdjacentInRow:
                return new ManualGemAndAdjacentSelector(ManualGemAndAdjacentSelector.LeftAndRight, gems, filter);
            case TargetSelectorId.ManuallySelectedGemAndAdjacentInColumn:
                return new ManualGemAndAdjacentSelector(ManualGemAndAdjacentSelector.AboveAndBelow, gems, filter);
            // This one does take a count and a random model, and it is the one manual gem selector
            // that MaximumEffectGroupTargets leaves without a limit.
            case TargetSelectorId.ManuallySelectedGemAndSameColor:
                return new ManualGemAndSameColorSelector(gems, count, random, filter);
            case TargetSelectorId.ManuallySelectedGemAndSameRow:
                return new ManualGemAndSameLineSelector(isColumn: false, gems, filter);
            case TargetSelectorId.ManuallySelectedGemAndSameColumn:
                return new ManualGemAndSameLineSelector(isColumn: true, gems, filter);
            case TargetSelectorId.PreviousEffectTargetedGem:
                return new PreviousEffectTargetedGemSelector(gems, filter);
            // The flat array is read as pairs of column and row: [[2, 3], [4, 0]] arrives as 2, 3,
            // 4, 0.
            case TargetSelectorId.GemsAtCoords:
                return new GemsAtIndicesSelector(GetCoordinates(), count, gems, filter);
            case TargetSelectorId.GemsAtColumns:
                return new GemsAtLinesSelector(areColumns: true, GetCoordinates(), count, gems, filter);
            case TargetSelectorId.GemsAtRows:
                return new GemsAtLinesSelector(areColumns: false, GetCoordinates(), count, gems, filter);
            case TargetSelectorId.GemsAtCoordsAndNeighbours:
                // These arguments carry a range beside the coordinates, in a record of their own,
                // so GetCoordinates cannot be used.
                var squares = effectGroupDefinition.SelectorArgumentsAs<CoordsAndRangeData>();
                return new GemsAtIndicesAndNRangeNeighboursSelector(
                    squares.GetFlattenedCoordinates(), count, squares.Range, gems, filter);
            case TargetSelectorId.RandomGemAndNeighbours:
                var range = effectGroupDefinition.SelectorArgumentsAs<RangeData>().Range;
                return new RandomGemAndNRangeNeighboursSelector(gems, count, range, random, filter);
            // The only selector here that needs the ability's owner, since its columns depend on
            // where that entity stands.
            case TargetSelectorId.GemsAtColumnsUnderEnemy:
                var columns = effectGroupDefinition.SelectorArgumentsAs<EntityToColumnsSelectionData>();
                return new GemsAtEnemyColumnsSelector(
                    source, columns.SelectionType, columns.Rows, count, random, gems, filter);
            default:
                throw new ArgumentException(
                    $"Can't create gem grid target selector with id {effectGroupDefinition.TargetSelectorId}");
        }

        // A local function rather than a variable, so that the arguments are converted to
        // CoordinatesData only for the ids that use that record.
        int[] GetCoordinates() => effectGroupDefinition.SelectorArgumentsAs<CoordinatesData>().GetFlattenedCoordinates();
    }
}
