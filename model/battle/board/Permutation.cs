namespace Corvel.Model.Battle.Match3;

/// <summary>A swap of two neighbours that makes at least one match.</summary>
public readonly struct Permutation(GridIndex tile, GridIndex pair, IReadOnlyList<MatchMetadata> matches)
    : IEquatable<Permutation>
{
    /// <summary>The left or upper one of the two cells.</summary>
    public GridIndex Tile { get; } = tile;

    public GridIndex Pair { get; } = pair;

    /// <summary>The lines that the swap makes, not joined where they cross.</summary>
    public IReadOnlyList<MatchMetadata> Matches { get; } = matches;

    public bool Equals(Permutation other) =>
        Tile == other.Tile && Pair == other.Pair && Matches.SoftSequenceEqual(other.Matches);

    public override bool Equals(object? obj) => obj is Permutation other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(Tile, Pair);

    public static bool operator ==(Permutation left, Permutation right) => left.Equals(right);

    public static bool operator !=(Permutation left, Permutation right) => !left.Equals(right);

    public override string ToString() => $"{Tile}-{Pair}";
}
