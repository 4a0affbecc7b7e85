namespace Corvel.Model.Battle.Entity;

/// <summary>Thorns hurt those who attacked their carrier.</summary>
public readonly struct ThornsDamageResult : IEquatable<ThornsDamageResult>
{
    public ThornsDamageResult(IReadOnlyList<TrueDamageHistory> thornsDamages, string thornsOwner, bool triggeredByGems)
    {
        thornsDamages.ThrowIfNull(nameof(thornsDamages));
        thornsOwner.ThrowIfNull(nameof(thornsOwner));
        ThornsDamages = thornsDamages;
        SourceId = thornsOwner;
        TriggeredByGems = triggeredByGems;
    }

    /// <summary>One entry for each attacker that was hurt.</summary>
    public IReadOnlyList<TrueDamageHistory> ThornsDamages { get; }

    /// <summary>The carrier of the thorns.</summary>
    public string SourceId { get; }

    /// <summary>The thorns answered gems, not an ability.</summary>
    public bool TriggeredByGems { get; }

    /// <summary>The list must be the very same object.</summary>
    public bool Equals(ThornsDamageResult other) =>
        ReferenceEquals(ThornsDamages, other.ThornsDamages) && SourceId == other.SourceId
        && TriggeredByGems == other.TriggeredByGems;

    public override bool Equals(object? obj) => obj is ThornsDamageResult other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(SourceId, TriggeredByGems);

    public static bool operator ==(ThornsDamageResult left, ThornsDamageResult right) => left.Equals(right);

    public static bool operator !=(ThornsDamageResult left, ThornsDamageResult right) => !left.Equals(right);
}
