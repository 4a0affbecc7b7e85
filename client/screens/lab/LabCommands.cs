namespace Corvel.UI.Lab;

/// <summary>Sets out for the floor that the player has reached.</summary>
public sealed record InitLabBattleClientCommand : IClientCommand;
