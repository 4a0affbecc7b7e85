/*
 * Records one heal of one entity as an immutable value, with the amount asked for kept apart from
 * the amount that took effect. In enraged battles it also carries the effect on the shared pool.
 */
namespace Corvel.Model.Battle.Entity;

public readonly struct HealingHistory : IEquatable<HealingHistory>
{
    /// <summary>
    /// HealthRestored is no parameter: whoever creates the history sets it in an object
    /// initializer, or it stays at its default.
    /// </summary>
    public HealingHistory(
        string entityId,
        FixedPoint maxHealth,
        FixedPoint healing,
        FixedPoint health,
        EnragingHealingHistory enragingHealingHistory)
    {
        entityId.ThrowIfNullOrEmpty(nameof(entityId));
        maxHealth.ThrowIfNegative(nameof(maxHealth));
        healing.ThrowIfNegative(nameof(healing));
        health.ThrowIfNegative(nameof(health));
        EntityId = entityId;
        MaxHealth = maxHealth;
        HealingDealt = healing;
        ResultingHealth = health;
        EnragingHealingHistory = enragingHealingHistory;
    }

    public string EntityId { get; }

    public FixedPoint MaxHealth { get; }

    /// <summary>The healing asked for, also where full health let less through.</summary>
    public FixedPoint HealingDealt { get; }

    /// <summary>What full health let through: this is what players see.</summary>
    public FixedPoint HealthRestored { get; init; }

    public FixedPoint ResultingHealth { get; }

    public EnragingHealingHistory EnragingHealingHistory { get; }

    /// <summary>
    /// Uses the healing asked for, so it can exceed 1: healing 150 at a maximum of 100 gives 1.5.
    /// </summary>
    public FixedPoint HealingDealtNormalized => HealingDealt / MaxHealth;

    public FixedPoint ResultingHealthNormalized => ResultingHealth / MaxHealth;

    /// <summary>
    /// The constructor doesn't take HealthRestored, so it is carried over by hand; without the
    /// initializer the copy would lose it.
    /// </summary>
    public HealingHistory CopyWithEnragingHealingHistory(EnragingHealingHistory history) =>
        new(EntityId, MaxHealth, HealingDealt, ResultingHealth, history) { HealthRestored = HealthRestored };

    /// <summary>
    /// Maximum health, restored health and pool history are not compared: two heals that differ
    /// only there are equal. GetHashCode uses the same three values and must change together with
    /// this.
    /// </summary>
    public bool Equals(HealingHistory other) =>
        EntityId == other.EntityId && HealingDealt == other.HealingDealt && ResultingHealth == other.ResultingHealth;

    public override bool Equals(object? obj) => obj is HealingHistory other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(EntityId, HealingDealt, ResultingHealth);

    public static bool operator ==(HealingHistory left, HealingHistory right) => left.Equals(right);

    public static bool operator !=(HealingHistory left, HealingHistory right) => !left.Equals(right);

    public override string ToString() =>
        $"{nameof(HealingHistory)}: {nameof(EntityId)} {EntityId}, {nameof(HealingDealt)} {HealingDealt}, "
        + $"{nameof(ResultingHealth)} {ResultingHealth}";
}
