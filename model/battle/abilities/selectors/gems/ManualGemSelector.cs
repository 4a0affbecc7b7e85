namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Draws the gem that the player picked, together with the gems that the selector adds to it.</summary>
public class ManualGemSelector(IReadOnlyGridModel<Gem> source, ITargetFilter<GridIndex> filter)
    : ManualSelectorBase(source, filter)
{
    /// <summary>One list with every cell that the player may pick.</summary>
    public override IEnumerable<List<GridIndex>> GetAllValidTargets() => [Filter(Source.GetAllCells())];

    protected override List<GridIndex> SelectCells(IAbilityContext abilityContext)
    {
        var picked = abilityContext.SelectedTargets.GetCell(Source);
        var additional = GetAdditionalTargets(picked);
        var cells = Filter([picked]);
        if (cells.Count > 0) cells.AddRange(additional);
        return cells;
    }

    protected virtual List<GridIndex> GetAdditionalTargets(GridIndex mainTarget) => [];
}
