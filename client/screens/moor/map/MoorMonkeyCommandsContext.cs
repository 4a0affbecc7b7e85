namespace Corvel.UI.Adventure;

/// <summary>Tells the tools that play on their own where a player could go on the moor now: to places, into the fog, and sometimes nowhere.</summary>
public sealed class MoorMonkeyCommandsContext : CommandContext
{
    [Setting] AdventureMapViewControllerComponent _map = null!;

    readonly List<IClientCommand> _reusedAvailableCommands = [];

    public override IEnumerable<IClientCommand?> GetAvailableCommandVariations()
    {
        _reusedAvailableCommands.Clear();
        foreach (var tile in _map.FindPlacesToGo()) _reusedAvailableCommands.Add(new TouchLandClientCommand { Tile = tile });
        return _reusedAvailableCommands;
    }

    /// <summary>There is no command without a place.</summary>
    public override void InitializeContext()
    {
    }
}
