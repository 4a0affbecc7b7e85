namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Adds the gems that touch the picked one.</summary>
public class ManualGemAndAdjacentSelector(IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
    : ManualGemSelector(source, filter)
{
    protected static readonly GridIndex[] AboveAndBelow = [new(-1, 0), new(1, 0)];
    protected static readonly GridIndex[] LeftAndRight = [new(0, -1), new(0, 1)];
    static readonly GridIndex[] AllSides = [.. AboveAndBelow, .. LeftAndRight];

    protected override List<GridIndex> GetAdditionalTargets(GridIndex mainTarget)
    {
        var adjacent = new List<GridIndex>();
        foreach (var offset in GetAdjacencyModifiers())
        {
            if (Source.IsIndexValid(mainTarget + offset))
                adjacent.Add(mainTarget + offset);
        }
        return adjacent;
    }

    protected virtual GridIndex[] GetAdjacencyModifiers() => AllSides;
}
