namespace Corvel.Model.Enemy.CollisionResolution;

/// <summary>A projectile and the enemies that it hits at once.</summary>
public readonly record struct GemProjectileToEnemiesCollision
{
    public GemProjectileToEnemiesCollision(GemProjectile gemProjectile, List<int> collidedEnemyIndices)
    {
        gemProjectile.ThrowIfNull(nameof(gemProjectile));
        collidedEnemyIndices.ThrowIfNull(nameof(collidedEnemyIndices));
        GemProjectile = gemProjectile;
        CollidedEnemyIndices = collidedEnemyIndices;
    }

    public GemProjectile GemProjectile { get; }

    /// <summary>Places on the enemy board, rising. They hold only until the dead leave the board.</summary>
    public List<int> CollidedEnemyIndices { get; }
}
