namespace Corvel.Battle;

/// <summary>Gives the battle back to the player.</summary>
public sealed class PauseAutoBattlerClientCommand : IClientCommand;
