namespace Corvel.Battle;

using Corvel.UI;

/// <summary>Lets the battle play itself.</summary>
public sealed class StartAutoBattlerClientCommand : IClientCommand;
