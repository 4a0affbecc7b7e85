namespace Orlend.Sdk.Pipeline;

/// <summary>What belongs together: the models of one moment by their ids, of which the player's own is empty.</summary>
public sealed record SavedGame(IReadOnlyDictionary<string, byte[]> Models, DateTime SavedAt)
{
    /// <summary>Models that are missing here, though their files are there: the disk does not give them.</summary>
    public IReadOnlyList<string> KeptBack { get; init; } = [];
}
