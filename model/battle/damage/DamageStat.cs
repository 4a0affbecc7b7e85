namespace Corvel.Model.Battle.Damage;

/// <summary>The values of a damage entry that a rule can overwrite.</summary>
public enum DamageStat
{
    BaseDamage = 0,
    BaseMultiplier = 1,
    CriticalChance = 2,
    CriticalMultiplier = 3,
}
