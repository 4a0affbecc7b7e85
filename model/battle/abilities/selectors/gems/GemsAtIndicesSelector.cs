/*
 * Turns a flat array of coordinates into cells when the draw loop starts; the base class then
 * hands them out as a single target.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the gems at fixed cells.</summary>
public class GemsAtIndicesSelector : ManualSelectorBase
{
    /// <param name="coordinates">The column and the row of each cell.</param>
    public GemsAtIndicesSelector(
        int[] coordinates, int targetCount, IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
        : base(source, filter)
    {
        coordinates.ThrowIfNull(nameof(coordinates));
        targetCount.ThrowIfNotPositive(nameof(targetCount));
        Coordinates = coordinates;
        TargetCount = targetCount;
    }

    protected int[] Coordinates { get; }

    protected int TargetCount { get; }

    protected override List<GridIndex> SelectCells(IAbilityContext abilityContext)
    {
        var cells = GetIndicesFromData();
        // Runs before the filter, so a cell off the board throws even where the filter would have
        // dropped it.
        ThrowIfOutOfBounds(cells);
        // Subclasses that replace only GetIndicesFromData keep this check and filter.
        return Filter(cells);
    }

    /// <summary>Each cell once.</summary>
    protected virtual List<GridIndex> GetIndicesFromData() => [.. GridIndex.HashSetFromXYCoordsArray(Coordinates, TargetCount)];
}
