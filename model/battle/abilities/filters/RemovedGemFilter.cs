/*
 * Looks up the gem on each candidate cell and keeps, in their order, the cells whose gem is not
 * marked as removed.
 */
namespace Corvel.Model.Battle.Ability.Selector.Filter;

/// <summary>Leaves out the gems that were matched and wait for their cell to be filled again.</summary>
public sealed class RemovedGemFilter : ITargetFilter<GridIndex>
{
    readonly IReadOnlyGridModel<Gem> _gemGrid;

    public RemovedGemFilter(IReadOnlyGridModel<Gem> gemGrid)
    {
        gemGrid.ThrowIfNull("");
        _gemGrid = gemGrid;
    }

    public IEnumerable<GridIndex> FilterTargets(IEnumerable<GridIndex> allTargets)
    {
        allTargets.ThrowIfNull(nameof(allTargets));
        var cells = allTargets.AsList();
        var present = new List<GridIndex>(cells.Count);
        for (var i = 0; i < cells.Count; i++)
        {
            if (!_gemGrid.GetTileAt(cells[i]).IsRemoved) present.Add(cells[i]);
        }
        // Empty when all candidates are removed: unlike the hiding step for fighters, this one
        // does not fall back to the full list.
        return present;
    }

    public bool IsTargetOverriden(string entityLocalId) => false;
}
