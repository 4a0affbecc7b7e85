namespace Corvel.Battle;

/// <summary>The player swaps two neighbouring gems. The second cell can lie off the board.</summary>
public readonly record struct SwapGemsClientCommand(GridIndex Tile, GridIndex Pair) : IClientCommand
{
    /// <summary>The gems change places and come back, whatever match they would make.</summary>
    public bool IsRefused { get; init; }

    /// <summary>x counts columns and y counts rows.</summary>
    public SwapGemsClientCommand(int fromX, int fromY, int toX, int toY) : this(new(fromY, fromX), new(toY, toX))
    {
    }
}
