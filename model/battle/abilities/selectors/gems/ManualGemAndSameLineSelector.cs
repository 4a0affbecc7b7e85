namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Adds the rest of the picked gem's row or column.</summary>
public sealed class ManualGemAndSameLineSelector(
    bool isColumn, IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter) : ManualGemSelector(source, filter)
{
    protected override List<GridIndex> GetAdditionalTargets(GridIndex mainTarget)
    {
        var line = isColumn ? Source.GetColumn(mainTarget.Column) : Source.GetRow(mainTarget.Row);
        line.Remove(mainTarget);
        return line;
    }
}
