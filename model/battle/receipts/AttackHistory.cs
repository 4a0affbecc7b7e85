/*
 * Records one hit on one entity as an immutable value: the damage, the health around it and, in
 * enraged battles, its effect on the shared pool. Colours, faction advantage and shielded damage
 * are not stored but derived from these on demand. The Copy methods build a new history through
 * the constructor, so its checks apply to every copy as well.
 */
namespace Corvel.Model.Battle.Entity;

using System.Runtime.CompilerServices;

/// <summary>Damage that one entity took, with its health before and after.</summary>
public readonly struct AttackHistory : IEquatable<AttackHistory>
{
    /// <summary>Null outside enraged battles: every hit keeps a history, and few of them would fill this.</summary>
    readonly StrongBox<EnragingHistory>? _enragingHistory;

    public AttackHistory(
        string entityId,
        ResultingDamage appliedDamage,
        FixedPoint maxHealth,
        FixedPoint startingHealth,
        FixedPoint resultingHealth,
        FactionColor defendingColor,
        EnragingHistory enragingHistory)
    {
        entityId.ThrowIfNullOrEmpty(nameof(entityId));
        appliedDamage.ThrowIfInvalid();
        maxHealth.ThrowIfNegative(nameof(maxHealth));
        startingHealth.ThrowIfNegative(nameof(startingHealth));
        // Starting health may equal the maximum but not exceed it. The resulting health is only
        // kept from being negative; it is not compared with the other two.
        startingHealth.ThrowIfMoreThan(maxHealth, nameof(startingHealth));
        resultingHealth.ThrowIfNegative(nameof(resultingHealth));
        EntityId = entityId;
        AppliedDamage = appliedDamage;
        MaxHealth = maxHealth;
        StartingHealth = startingHealth;
        ResultingHealth = resultingHealth;
        DefendingColor = defendingColor;
        // The default history is not boxed; the property turns the null back into the default, so
        // readers see no difference. Only a history with content costs an allocation.
        _enragingHistory = enragingHistory.IsValid ? new(enragingHistory) : null;
    }

    public string EntityId { get; }

    public ResultingDamage AppliedDamage { get; }

    public FixedPoint MaxHealth { get; }

    public FixedPoint StartingHealth { get; }

    public FixedPoint ResultingHealth { get; }

    public FactionColor DefendingColor { get; }

    /// <summary>What the hit did to the shared health pool of an enraged battle; the default elsewhere.</summary>
    public EnragingHistory EnragingHistory => _enragingHistory?.Value ?? default;

    /// <summary>
    /// Exactly zero counts as dead.
    /// </summary>
    public bool Alive => ResultingHealth > 0;

    /// <summary>
    /// The attacker's colour comes from the damage, the defender's from the constructor.
    /// </summary>
    public FactionColor AttackingColor => AppliedDamage.SourceFaction;

    public FactionAdvantage FactionAdvantage => AttackingColor.GetAdvantageAgainst(DefendingColor);

    /// <summary>
    /// Walks the filters that were applied to the damage and returns the delta of the first shield
    /// among them, with its sign as stored. Without filters, or without a shield among them, the
    /// result is 0.
    /// </summary>
    public FixedPoint GetShieldedDamage()
    {
        if (AppliedDamage.AppliedDamageFilters is { } receipts)
        {
            for (var i = 0; i < receipts.Count; i++)
            {
                if (receipts[i].TemporaryEffectId == TemporaryEffectId.Shield) return receipts[i].Delta;
            }
        }
        return 0;
    }

    /// <summary>
    /// Replaces all three health values together, since the new starting health is checked against
    /// the new maximum. Damage, colour and pool history are carried over.
    /// </summary>
    public AttackHistory CopyWithNewHealth(
        FixedPoint newMaxHealth, FixedPoint newStartingHealth, FixedPoint newResultingHealth) =>
        new(EntityId, AppliedDamage, newMaxHealth, newStartingHealth, newResultingHealth, DefendingColor, EnragingHistory);

    /// <summary>
    /// Passing the default removes the pool history from the copy.
    /// </summary>
    public AttackHistory CopyWithEnragingHistory(EnragingHistory enragingHistory) =>
        new(EntityId, AppliedDamage, MaxHealth, StartingHealth, ResultingHealth, DefendingColor, enragingHistory);

    /// <summary>The history of the shared pool is not compared.</summary>
    public bool Equals(AttackHistory other) =>
        EntityId == other.EntityId && AppliedDamage == other.AppliedDamage && MaxHealth == other.MaxHealth
        && StartingHealth == other.StartingHealth && ResultingHealth == other.ResultingHealth
        && DefendingColor == other.DefendingColor;

    public override bool Equals(object? obj) => obj is AttackHistory other && Equals(other);

    /// <summary>
    /// Combines the same six values that Equals compares. Adding the pool history here alone would
    /// give equal histories different hashes and break lookups in sets and dictionaries.
    /// </summary>
    public override int GetHashCode() =>
        HashCode.Combine(EntityId, AppliedDamage, MaxHealth, StartingHealth, ResultingHealth, DefendingColor);

    public static bool operator ==(AttackHistory left, AttackHistory right) => left.Equals(right);

    public static bool operator !=(AttackHistory left, AttackHistory right) => !left.Equals(right);

    /// <summary>
    /// Leaves out the maximum health and the pool history.
    /// </summary>
    public override string ToString() =>
        $"{nameof(AttackHistory)}: {nameof(EntityId)} {EntityId}, {nameof(AppliedDamage)} {AppliedDamage}, "
        + $"{nameof(StartingHealth)} {StartingHealth}, {nameof(ResultingHealth)} {ResultingHealth}, "
        + $"{nameof(DefendingColor)} {DefendingColor}";
}
