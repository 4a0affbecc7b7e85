namespace Corvel.Model.Battle.Enemy.ProjectileSimulation;

/// <summary>What one projectile did while it flew over one row.</summary>
public readonly record struct GemProjectileStepResult
{
    public GemProjectileStepResult(
        GemProjectile gemProjectile,
        List<GemProjectileToEnemyCollisionResult>? collisionsToEnemiesResults,
        List<ManaAlterationReceipt>? manaToCharacters)
    {
        gemProjectile.ThrowIfNull("");
        GemProjectile = gemProjectile;
        CollisionsToEnemiesResults = collisionsToEnemiesResults;
        ManaToCharacters = manaToCharacters;
    }

    public GemProjectile GemProjectile { get; }

    /// <summary>Null when the projectile left the board without a hit in this step.</summary>
    public List<GemProjectileToEnemyCollisionResult>? CollisionsToEnemiesResults { get; }

    /// <summary>Null when the projectile has given its mana before.</summary>
    public List<ManaAlterationReceipt>? ManaToCharacters { get; }

    public bool IsProjectileFinished => CollisionsToEnemiesResults is null || GemProjectile.DestroyOnCollision;
}
