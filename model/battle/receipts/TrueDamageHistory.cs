/*
 * Records one hit of true damage as an immutable value: who was hit, what was dealt, and the
 * health before and after. The constructor checks the id and the numbers, and both copy methods go
 * through it, so a copy has to pass the same checks. Equality, hash code and operators rest on the
 * same three values.
 */
namespace Corvel.Model.Battle.Entity;

/// <summary>Damage that went past all filters: poison and thorns.</summary>
public readonly struct TrueDamageHistory : IEquatable<TrueDamageHistory>
{
    public TrueDamageHistory(
        string entityId,
        FixedPoint damageDealt,
        FixedPoint maxHealth,
        FixedPoint startingHealth,
        FixedPoint resultingHealth,
        EnragingHistory enragingHistory)
    {
        entityId.ThrowIfNullOrEmpty(nameof(entityId));
        damageDealt.ThrowIfNegative(nameof(damageDealt));
        maxHealth.ThrowIfNegative(nameof(maxHealth));
        startingHealth.ThrowIfNegative(nameof(startingHealth));
        // With a maximum of 100, a start of 100 passes and 101 throws.
        startingHealth.ThrowIfMoreThan(maxHealth, nameof(startingHealth));
        resultingHealth.ThrowIfNegative(nameof(resultingHealth));
        EntityId = entityId;
        DamageDealt = damageDealt;
        MaxHealth = maxHealth;
        StartingHealth = startingHealth;
        ResultingHealth = resultingHealth;
        EnragingHistory = enragingHistory;
    }

    public string EntityId { get; }

    public FixedPoint MaxHealth { get; }

    public FixedPoint StartingHealth { get; }

    /// <summary>The health that was lost, which can be less than the damage asked for.</summary>
    public FixedPoint DamageDealt { get; }

    public FixedPoint ResultingHealth { get; }

    public EnragingHistory EnragingHistory { get; }

    /// <summary>
    /// Exactly 0 health counts as dead, and so does a default value.
    /// </summary>
    public bool Alive => ResultingHealth > 0;

    /// <summary>
    /// The damage dealt is carried over, not worked out again from the new health values.
    /// </summary>
    public TrueDamageHistory CopyWithNewHealth(
        FixedPoint newMaxHealth, FixedPoint newStartingHealth, FixedPoint newResultingHealth) =>
        new(EntityId, DamageDealt, newMaxHealth, newStartingHealth, newResultingHealth, EnragingHistory);

    public TrueDamageHistory CopyWithEnragingHistory(EnragingHistory enragingHistory) =>
        new(EntityId, DamageDealt, MaxHealth, StartingHealth, ResultingHealth, enragingHistory);

    /// <summary>
    /// Two records that differ only in maximum health, starting health or enraging history are
    /// equal.
    /// </summary>
    public bool Equals(TrueDamageHistory other) =>
        EntityId == other.EntityId && DamageDealt == other.DamageDealt && ResultingHealth == other.ResultingHealth;

    public override bool Equals(object? obj) => obj is TrueDamageHistory other && Equals(other);

    /// <summary>
    /// Must combine no value that Equals leaves out, or equal records could get different hashes.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(EntityId, DamageDealt, ResultingHealth);

    public static bool operator ==(TrueDamageHistory left, TrueDamageHistory right) => left.Equals(right);

    public static bool operator !=(TrueDamageHistory left, TrueDamageHistory right) => !left.Equals(right);
}
