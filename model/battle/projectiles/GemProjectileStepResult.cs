namespace Corvel.Model.Battle.Enemy.ProjectileSimulation;

using System.Runtime.CompilerServices;

/// <summary>What one projectile did while it flew over one row.</summary>
public readonly struct GemProjectileStepResult : IEquatable<GemProjectileStepResult>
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

    /// <summary>The projectile and the lists must be the very same objects.</summary>
    public bool Equals(GemProjectileStepResult other) =>
        ReferenceEquals(GemProjectile, other.GemProjectile)
        && ReferenceEquals(CollisionsToEnemiesResults, other.CollisionsToEnemiesResults)
        && ReferenceEquals(ManaToCharacters, other.ManaToCharacters);

    public override bool Equals(object? obj) => obj is GemProjectileStepResult other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(
        RuntimeHelpers.GetHashCode(GemProjectile),
        RuntimeHelpers.GetHashCode(CollisionsToEnemiesResults),
        RuntimeHelpers.GetHashCode(ManaToCharacters));

    public static bool operator ==(GemProjectileStepResult left, GemProjectileStepResult right) => left.Equals(right);

    public static bool operator !=(GemProjectileStepResult left, GemProjectileStepResult right) => !left.Equals(right);
}
