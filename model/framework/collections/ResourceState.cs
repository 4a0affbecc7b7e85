/*
 * Carries two amounts and a flag as an immutable value whose equality, operators and hash rest on
 * the amounts, while its text forms print them as current/maximum.
 */
namespace Corvel.Model;

/// <summary>What a resource bar shows: an amount, its maximum, and whether it runs low.</summary>
public readonly struct ResourceState : IEquatable<ResourceState>
{
    public ResourceState(FixedPoint currentResource, FixedPoint maxResource, bool isLow) =>
        (CurrentResource, MaxResource, IsLow) = (currentResource, maxResource, isLow);

    public FixedPoint CurrentResource { get; }

    public FixedPoint MaxResource { get; }

    public bool IsLow { get; }

    /// <summary>
    /// States of 5/10 that differ only in IsLow compare as equal.
    /// </summary>
    public static bool operator ==(ResourceState a, ResourceState b) => a.Equals(b);
    public static bool operator !=(ResourceState a, ResourceState b) => !a.Equals(b);

    /// <summary>Compares the amounts only; being low follows from them.</summary>
    public bool Equals(ResourceState other) =>
        CurrentResource == other.CurrentResource && MaxResource == other.MaxResource;

    public override bool Equals(object? obj) => obj is ResourceState other && Equals(other);

    /// <summary>
    /// Leaves IsLow out, as Equals does, because equal states must hash alike; the product may
    /// overflow and wraps.
    /// </summary>
    public override int GetHashCode() =>
        unchecked(MaxResource.GetHashCode() ^ ((CurrentResource.GetHashCode() ^ 62895867) * 771));

    public override string ToString() => $"{CurrentResource}/{MaxResource}";

    public string RoundToString() => $"{(int)FixedPoint.Round(CurrentResource)}/{(int)FixedPoint.Round(MaxResource)}";
}
