namespace Corvel.Model.Battle.Match3;

/// <summary>How the board closed its gaps after a cascade, and which new gems came.</summary>
public readonly struct GemGridShift : IEquatable<GemGridShift>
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

    /// <summary>List and map must be the very same objects.</summary>
    public bool Equals(GemGridShift other) =>
        ReferenceEquals(ShiftedTiles, other.ShiftedTiles) && ReferenceEquals(SpawnedTiles, other.SpawnedTiles);

    public override bool Equals(object? obj) => obj is GemGridShift other && Equals(other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(ShiftedTiles);

    public static bool operator ==(GemGridShift left, GemGridShift right) => left.Equals(right);

    public static bool operator !=(GemGridShift left, GemGridShift right) => !left.Equals(right);
}
