namespace Corvel.Battle;

/// <summary>Lets the battle play itself.</summary>
public sealed class StartAutoBattlerClientCommand : IClientCommand;
