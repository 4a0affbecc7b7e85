namespace Corvel.Model;

/// <summary>How a gem projectile flies: one gem, through whole columns, or along a whole row.</summary>
public enum ProjectileType
{
    Default = 0,
    Piercing = 1,
    Sweeping = 2,
}

public static class ProjectileTypeExtensions
{
    /// <summary>The light does not end at the first enemy it meets.</summary>
    public static bool IsPiercingOrSweeping(this ProjectileType projectileType) =>
        projectileType is ProjectileType.Piercing or ProjectileType.Sweeping;
}
