/*
 * Carries the outcome of a merged hit: faction, rounded total, criticality and filter receipts.
 * DamageComposite.Merge creates it without a match, and MatchIndex can be filled in afterwards,
 * while the other properties have no setter. Equality looks at faction, total and criticality and
 * leaves out the match and the receipts.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>The damage that one target takes from one hit, rounded once, here.</summary>
public struct ResultingDamage : IValidData, IEquatable<ResultingDamage>
{
    /// <summary>Every hit keeps its damage, so it is small.</summary>
    readonly byte _sourceFaction;

    public ResultingDamage(
        FactionColor faction,
        FixedPoint totalDamage,
        bool isCritical,
        IReadOnlyList<FilterApplicationReceipt>? appliedDamageFilters)
    {
        // Narrowed to a byte: a faction value must lie within 0 to 255 to come back unchanged from
        // SourceFaction.
        _sourceFaction = (byte)faction;
        TotalDamage = FixedPoint.Round(totalDamage);
        IsCritical = isCritical;
        AppliedDamageFilters = appliedDamageFilters;
        // A default value skips this constructor and so has MatchIndex 0, not -1.
        MatchIndex = -1;
    }

    public readonly FactionColor SourceFaction => (FactionColor)_sourceFaction;

    public FixedPoint TotalDamage { get; }

    public bool IsCritical { get; }

    /// <summary>Null when no filter left a receipt.</summary>
    public IReadOnlyList<FilterApplicationReceipt>? AppliedDamageFilters { get; }

    /// <summary>The match of the cascade that hit, or -1.</summary>
    public int MatchIndex { get; set; }

    /// <summary>
    /// Changes the struct in place: called on a copy, such as an item read from a list, it leaves
    /// the stored value as it was.
    /// </summary>
    public void SetMatchIndex(int index) => MatchIndex = index;

    public readonly void ThrowIfInvalid() => TotalDamage.ThrowIfNegative(nameof(TotalDamage));

    public readonly bool Equals(ResultingDamage other) =>
        SourceFaction == other.SourceFaction && TotalDamage == other.TotalDamage && IsCritical == other.IsCritical;

    public override readonly bool Equals(object? obj) => obj is ResultingDamage other && Equals(other);

    /// <summary>
    /// Built from the same three values as Equals, so setting MatchIndex doesn't change the hash.
    /// </summary>
    public override readonly int GetHashCode() => HashCode.Combine(SourceFaction, TotalDamage, IsCritical);

    public static bool operator ==(ResultingDamage left, ResultingDamage right) => left.Equals(right);

    public static bool operator !=(ResultingDamage left, ResultingDamage right) => !left.Equals(right);

    public override readonly string ToString() =>
        $"{nameof(ResultingDamage)}: {nameof(SourceFaction)} {SourceFaction}, {nameof(TotalDamage)} {TotalDamage}, "
        + $"{nameof(IsCritical)} {IsCritical}, HasAppliedFilters {AppliedDamageFilters is not null}";
}
