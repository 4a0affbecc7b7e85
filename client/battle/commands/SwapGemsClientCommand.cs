namespace Corvel.Battle;

/// <summary>The player swaps two neighbouring gems. The second cell can lie off the board.</summary>
public readonly record struct SwapGemsClientCommand(GridIndex Tile, GridIndex Pair) : IClientCommand
{
    /// <summary>x counts columns and y counts rows.</summary>
    public SwapGemsClientCommand(int fromX, int fromY, int toX, int toY) : this(new(fromY, fromX), new(toY, toX))
    {
    }
}
