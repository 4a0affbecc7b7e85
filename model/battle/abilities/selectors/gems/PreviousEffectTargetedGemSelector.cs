namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the gem that the previous effect group of the same execution changed last.</summary>
public sealed class PreviousEffectTargetedGemSelector(IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
    : ManualSelectorBase(source, filter)
{
    protected override List<GridIndex> SelectCells(IAbilityContext abilityContext)
    {
        var cell = abilityContext.PreviousGridEntityTarget.GridIndex;
        if (!cell.IsValid) throw new ArgumentException("An invalid GridIndex is not supported");
        return Source.IsIndexValid(cell) ? Filter([cell]) : [];
    }
}
