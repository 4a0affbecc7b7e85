namespace Corvel.Model;

/// <summary>How a gem projectile flies: one gem, through whole columns, or along a whole row.</summary>
public enum ProjectileType
{
    Default = 0,
    Piercing = 1,
    Sweeping = 2,
}
