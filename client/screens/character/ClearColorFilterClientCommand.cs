namespace Corvel.UI.Character;

using Corvel.Model;

/// <summary>The player wants to see every craft again.</summary>
public sealed record ClearColorFilterClientCommand : IClientCommand;
