namespace Corvel.Model.Battle.Ability.Selector;

using Corvel.Model.Battle.Ability.Selector.Filter;
using Corvel.Model.Battle.Match3;
using Corvel.Model.Battle.Match3.Generic;

/// <summary>Adds the gems above and below the picked one.</summary>
public sealed class ManualGemAndAdjacentInColumnSelector(IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
    : ManualGemAndAdjacentSelector(source, filter)
{
    protected override GridIndex[] GetAdjacencyModifiers() => s_aboveAndBelow;
}
