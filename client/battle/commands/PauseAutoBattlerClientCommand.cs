namespace Corvel.Battle;

using Corvel.UI;

/// <summary>Gives the battle back to the player.</summary>
public sealed class PauseAutoBattlerClientCommand : IClientCommand;
