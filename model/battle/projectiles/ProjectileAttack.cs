/*
 * Ties the history of one attack to its projectile, so that both travel as one value; a null
 * projectile throws.
 */
namespace Corvel.Model.Battle.Enemy.ProjectileSimulation;

/// <summary>One hit beside the projectile that dealt it.</summary>
public readonly record struct ProjectileAttack
{
    public ProjectileAttack(AttackHistory attack, GemProjectile projectile)
    {
        projectile.ThrowIfNull(nameof(projectile));
        Attack = attack;
        Projectile = projectile;
    }

    public AttackHistory Attack { get; }

    public GemProjectile Projectile { get; }
}
