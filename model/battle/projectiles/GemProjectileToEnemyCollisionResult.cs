/*
 * Holds the outcome of one hit on one enemy: the attack's history, the change in the enemy's mana,
 * and whether empowered or cracked gems prevailed. Results are compared by value through Equals,
 * which the operators call.
 */
namespace Corvel.Model.Battle.Enemy.ProjectileSimulation;

/// <summary>What a gem projectile did to one enemy.</summary>
public readonly struct GemProjectileToEnemyCollisionResult(
    AttackHistory damageToEnemy, ManaAlterationReceipt manaToEnemy, EmpoweredOrCrackedStatus empoweredOrCracked)
    : IEquatable<GemProjectileToEnemyCollisionResult>
{
    public AttackHistory DamageToEnemy { get; } = damageToEnemy;

    public ManaAlterationReceipt ManaToEnemy { get; } = manaToEnemy;

    public EmpoweredOrCrackedStatus EmpoweredOrCracked { get; } = empoweredOrCracked;

    public bool Equals(GemProjectileToEnemyCollisionResult other) =>
        DamageToEnemy == other.DamageToEnemy && ManaToEnemy == other.ManaToEnemy;

    public override bool Equals(object? obj) => obj is GemProjectileToEnemyCollisionResult other && Equals(other);

    /// <summary>
    /// Uses the same two values as Equals, so that equal results get equal hashes; change both
    /// together.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(DamageToEnemy, ManaToEnemy);

    public static bool operator ==(GemProjectileToEnemyCollisionResult left, GemProjectileToEnemyCollisionResult right) =>
        left.Equals(right);

    public static bool operator !=(GemProjectileToEnemyCollisionResult left, GemProjectileToEnemyCollisionResult right) =>
        !left.Equals(right);
}
