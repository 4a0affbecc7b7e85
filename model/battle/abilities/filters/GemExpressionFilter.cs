/*
 * Looks up the gem on a grid cell and reads the rule's values from it, through a static table
 * whose names start with "Gem.".
 */
namespace Corvel.Model.Battle.Ability.Selector.Filter;

using System.Collections.Frozen;

/// <summary>Keeps the cells whose gem fits a rule, which names the gem's values as "Gem.Faction".</summary>
public sealed class GemExpressionFilter : ExpressionFilter<GridIndex>
{
    static readonly FrozenDictionary<string, BattleVariable<Gem>> OfGems = BattleVariable.OfGems.ByName("Gem.");

    readonly IReadOnlyGridModel<Gem> _gemGrid;

    public GemExpressionFilter(IReadOnlyGridModel<Gem> gemGrid, string expression) : base(expression)
    {
        gemGrid.ThrowIfNull("");
        _gemGrid = gemGrid;
    }

    protected override bool TryGetVariable(GridIndex target, string name, out Value value)
    {
        var found = OfGems.TryGetValue(name, out var ofGem);
        // The grid is asked at evaluation time, so the rule judges the gem that lies there now; an
        // unknown name does not touch the grid.
        value = found ? ofGem!.Read(_gemGrid.GetTileAt(target)) : default;
        return found;
    }
}
