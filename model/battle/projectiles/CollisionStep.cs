namespace Corvel.Model.Enemy.CollisionResolution;

/// <summary>What the projectiles touched while they moved on by one row.</summary>
public readonly record struct CollisionStep
{
    public CollisionStep(
        IReadOnlyList<GemProjectileToEnemiesCollision> gemToEnemiesCollisions, IReadOnlyList<GemProjectile> finishedProjectiles)
    {
        gemToEnemiesCollisions.ThrowIfNull(nameof(gemToEnemiesCollisions));
        finishedProjectiles.ThrowIfNull(nameof(finishedProjectiles));
        GemToEnemiesCollisions = gemToEnemiesCollisions;
        FinishedProjectiles = finishedProjectiles;
    }

    public IReadOnlyList<GemProjectileToEnemiesCollision> GemToEnemiesCollisions { get; }

    /// <summary>Those that left the board at its far end.</summary>
    public IReadOnlyList<GemProjectile> FinishedProjectiles { get; }

    public bool IsEmpty => GemToEnemiesCollisions.Count == 0 && FinishedProjectiles.Count == 0;
}
