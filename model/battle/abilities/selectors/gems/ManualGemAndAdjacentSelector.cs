/*
 * Adds the given steps to the picked cell and keeps the results that lie on the board; they join
 * the target without passing the filter.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Adds gems that touch the picked one.</summary>
/// <param name="sides">Steps from the picked gem.</param>
public sealed class ManualGemAndAdjacentSelector(
    GridIndex[] sides, IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter) : ManualGemSelector(source, filter)
{
    /// <summary>
    /// Row step first, then column step: from (3, 4) these reach (2, 4) and (4, 4).
    /// </summary>
    public static readonly GridIndex[] AboveAndBelow = [new(-1, 0), new(1, 0)];
    public static readonly GridIndex[] LeftAndRight = [new(0, -1), new(0, 1)];
    public static readonly GridIndex[] AllSides = [.. AboveAndBelow, .. LeftAndRight];

    protected override List<GridIndex> GetAdditionalTargets(GridIndex mainTarget)
    {
        var adjacent = new List<GridIndex>();
        foreach (var side in sides)
        {
            // In a corner, AllSides leaves two cells.
            if (Source.IsIndexValid(mainTarget + side)) adjacent.Add(mainTarget + side);
        }
        return adjacent;
    }
}
