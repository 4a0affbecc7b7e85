namespace Corvel.UI.Character;

/// <summary>The player wants to see every craft again.</summary>
public sealed record ClearColorFilterClientCommand : IClientCommand;
