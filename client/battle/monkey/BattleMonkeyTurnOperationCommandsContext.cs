/*
 * Offers the swaps that the resolver allows, plus about a fifth as many drawn at random, so that
 * refused moves can be tried too.
 */
namespace Corvel.Battle;

/// <summary>Offers every swap that makes a match, and some that may not.</summary>
public sealed class BattleMonkeyTurnOperationCommandsContext : BattleMonkeyCommandsContext
{
    const float InvalidMoveRatio = 0.2f;

    protected override void FillCommands(IReadOnlyBattleModel battleModel, List<IClientCommand> commands)
    {
        if (ManualTargetingEnabled) return;
        var grid = battleModel.GemGrid.Grid;
        var swaps = new AllowedPermutationsResolver(grid, onlyFirst: false, null).AllowedPermutations;
        foreach (var swap in swaps) commands.Add(new SwapGemsClientCommand(swap.Tile, swap.Pair));
        // The count rounds up: 1 allowed swap adds 1 random one, 11 add 3, and none adds none.
        for (var added = 0; added < InvalidMoveRatio * swaps.Count; added++) commands.Add(DrawSwap(grid.Rows, grid.Columns));
    }

    /// <summary>
    /// Pairs a random cell with its neighbour in the next row or column, without looking for a
    /// match.
    /// </summary>
    static SwapGemsClientCommand DrawSwap(int rows, int columns)
    {
        var tile = new GridIndex(Chance.Range(0, rows - 1), Chance.Range(0, columns - 1));
        return new(tile, tile + (Chance.Range(0, 2) == 1 ? new GridIndex(1, 0) : new GridIndex(0, 1)));
    }
}
