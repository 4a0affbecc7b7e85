/*
 * Tells attack kinds apart; AttackContext treats Unknown as not set yet.
 */
namespace Corvel.Model.Battle.Damage;

public enum AttackType
{
    Unknown = 0,
    Gem = 1,
    EnemyDirect = 2,
    CharacterAbility = 3,
    EnemyAbility = 4,
}
