namespace Corvel.UI;

/// <summary>A command that no filter holds up, neither in a tutorial nor during a film.</summary>
public abstract class SystemClientCommand : ISystemClientCommand;

/// <summary>Asks customer support.</summary>
public sealed class OpenHelpshiftClientCommand : SystemClientCommand;

/// <summary>Starts the game anew after something went wrong.</summary>
public sealed class ReloadGameCommand : SystemClientCommand;

/// <summary>Gives up a save that cannot be read.</summary>
public sealed class BeginAnewCommand : SystemClientCommand;

public sealed class QuitGameCommand : SystemClientCommand;
