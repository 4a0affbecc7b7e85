namespace Corvel.Model.Battle.Ability.Selector;

using Corvel.Model.Battle.Ability.Selector.Filter;
using Corvel.Model.Battle.Match3;
using Corvel.Model.Battle.Match3.Generic;

/// <summary>Adds the gems to the left and right of the picked one.</summary>
public sealed class ManualGemAndAdjacentInRowSelector(IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
    : ManualGemAndAdjacentSelector(source, filter)
{
    protected override GridIndex[] GetAdjacencyModifiers() => s_leftAndRight;
}
