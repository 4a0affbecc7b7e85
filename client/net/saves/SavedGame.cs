namespace Orlend.Sdk.Pipeline;

/// <summary>What belongs together: the models of one moment by their ids, of which the player's own is empty.</summary>
/// <param name="IsWhole">False where the disk keeps a model back.</param>
public sealed record SavedGame(IReadOnlyDictionary<string, byte[]> Models, DateTime SavedAt, bool IsWhole = true);
