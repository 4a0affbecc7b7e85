/*
 * Joins an attack history with the id of the entity that caused it. Receiver and shielded damage
 * are read from the history, so they can't disagree with it.
 */
namespace Corvel.Model.Battle.Entity;

/// <summary>One entity's ability damaged another.</summary>
public struct EntityAttackResult : IEquatable<EntityAttackResult>
{
    public EntityAttackResult(string originId, AttackHistory givenAttack)
    {
        originId.ThrowIfNullOrEmpty(nameof(originId));
        // An entity can't be its own attacker here: equal ids throw before anything is stored.
        if (originId == givenAttack.EntityId)
        {
            throw new InvalidOperationException(
                "Can't have the same attack origin " + originId + " and receiver " + givenAttack.EntityId);
        }
        OriginId = originId;
        GivenAttack = givenAttack;
    }

    public string OriginId { get; }

    public AttackHistory GivenAttack { get; }

    /// <summary>
    /// The one value that can change after construction. As this is a struct, marking a copy leaves
    /// the first value unmarked.
    /// </summary>
    public bool IsFirstDamageTarget { get; private set; }

    public readonly string ReceiverId => GivenAttack.EntityId;

    public readonly FixedPoint ShieldedDamage => GivenAttack.GetShieldedDamage();

    /// <summary>Call it before the result is queued; nothing changes a queued receipt.</summary>
    public void MarkAsFirstDamageTarget() => IsFirstDamageTarget = true;

    /// <summary>
    /// The first-target mark is not compared, so a marked result equals its unmarked twin; the hash
    /// leaves it out too.
    /// </summary>
    public readonly bool Equals(EntityAttackResult other) => OriginId == other.OriginId && GivenAttack == other.GivenAttack;

    public override readonly bool Equals(object? obj) => obj is EntityAttackResult other && Equals(other);

    public override readonly int GetHashCode() => HashCode.Combine(OriginId, GivenAttack);

    public static bool operator ==(EntityAttackResult left, EntityAttackResult right) => left.Equals(right);

    public static bool operator !=(EntityAttackResult left, EntityAttackResult right) => !left.Equals(right);

    public override readonly string ToString() => $"{nameof(EntityAttackResult)}: Origin {OriginId}, Attack: {GivenAttack}";
}
