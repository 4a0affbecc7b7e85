namespace Corvel.UI;

/// <summary>The player wants to leave the title page for the game.</summary>
public sealed class PlayClientCommand : IClientCommand;
