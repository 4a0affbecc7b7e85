namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Adds the gems to the left and right of the picked one.</summary>
public sealed class ManualGemAndAdjacentInRowSelector(IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
    : ManualGemAndAdjacentSelector(source, filter)
{
    protected override GridIndex[] GetAdjacencyModifiers() => LeftAndRight;
}
