namespace Corvel.Model.Battle.Damage;

/// <summary>All projectiles that one cascade of gems sends up, in the order in which they were made.</summary>
public readonly record struct GemProjectileCascade
{
    public GemProjectileCascade(List<GemProjectile> gemProjectiles, FixedPoint cascadeDamageMultiplier)
    {
        gemProjectiles.ThrowIfNull(nameof(gemProjectiles));
        cascadeDamageMultiplier.ThrowIfNotPositive(nameof(cascadeDamageMultiplier));
        GemProjectiles = gemProjectiles;
        CascadeDamageMultiplier = cascadeDamageMultiplier;
    }

    public List<GemProjectile> GemProjectiles { get; }

    /// <summary>Already part of each hit; the screen shows it.</summary>
    public FixedPoint CascadeDamageMultiplier { get; }
}
