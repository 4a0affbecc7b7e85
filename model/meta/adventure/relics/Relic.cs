namespace Corvel.Model.Adventure;

/// <summary>A relic that the player has found, by the id of its definition.</summary>
public readonly record struct Relic(string Id);
