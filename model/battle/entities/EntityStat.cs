namespace Corvel.Model.Battle.Entity;

/// <summary>The stats of a fighter that filters and effects name.</summary>
public enum EntityStat
{
    Level = 0,
    Faction = 1,
    MaxHealth = 2,
    CurrentHealth = 3,
    Attack = 4,
    CriticalChance = 5,
    CriticalMultiplier = 6,
    Ability = 7,
}
