/*
 * Waits for the swap of two cells, each given by two parameters whose second number goes first
 * into GridIndex: 2, 3, 2, 4 mean (3, 2) and (4, 2). The base class asks FindObstacle before it
 * waits, then IsExpected for each command, and Refuse for one that is held back.
 */
namespace Corvel.Tutorial;

/// <summary>Waits for one swap, in either direction.</summary>
public sealed class WaitForSwapGems : BattleCommandStep
{
    (GridIndex First, GridIndex Second) Cells =>
        (new(ToNumber(Param2), ToNumber(Param1)), new(ToNumber(Param4), ToNumber(Param3)));

    protected override string? FindObstacle()
    {
        if (World.Find<GemGridController>() is not { } board) return "there is no board";
        var (first, second) = Cells;
        // An allowed swap counts whichever of its two cells the resolver names first.
        return new AllowedPermutationsResolver(board.GemGrid, onlyFirst: false, null).AllowedPermutations
            .Any(swap => (swap.Tile, swap.Pair) == (first, second) || (swap.Pair, swap.Tile) == (first, second)) ? null : "the swap makes no match";
    }

    protected override bool IsExpected(IClientCommand command)
    {
        var (first, second) = Cells;
        return command is SwapGemsClientCommand swap && (swap.Tile == first || swap.Tile == second) && (swap.Pair == first || swap.Pair == second);
    }

    /// <summary>The gems themselves say no, where the player looks.</summary>
    protected override IClientCommand? Refuse(IClientCommand command) => command is SwapGemsClientCommand swap ? swap with { IsRefused = true } : null;
}
