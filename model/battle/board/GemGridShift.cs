namespace Corvel.Model.Battle.Match3;

/// <summary>How the board closed its gaps after a cascade, and which new gems came.</summary>
public readonly record struct GemGridShift
{
    public GemGridShift(IReadOnlyList<TileShift<Gem>> shiftHistory, GemMap spawnedTiles)
    {
        shiftHistory.ThrowIfNull(nameof(shiftHistory));
        spawnedTiles.ThrowIfNullOrEmpty(nameof(spawnedTiles));
        ShiftedTiles = shiftHistory;
        SpawnedTiles = spawnedTiles;
    }

    public IReadOnlyList<TileShift<Gem>> ShiftedTiles { get; }

    /// <summary>The new gems by cell, in the order in which they came.</summary>
    public GemMap SpawnedTiles { get; }
}
