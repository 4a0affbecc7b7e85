namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Adds the gems above and below the picked one.</summary>
public sealed class ManualGemAndAdjacentInColumnSelector(IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
    : ManualGemAndAdjacentSelector(source, filter)
{
    protected override GridIndex[] GetAdjacencyModifiers() => AboveAndBelow;
}
