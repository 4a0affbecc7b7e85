namespace Corvel.Model.Adventure;

/// <summary>What a relic of the map changes.</summary>
public enum RelicType
{
    GemDamage = 0,
    EnemyDamage = 1,
    CharacterStat = 2,
    Ability = 3,
}
