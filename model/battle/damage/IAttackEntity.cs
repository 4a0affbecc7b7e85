namespace Corvel.Model.Battle.Damage;

/// <summary>Whatever deals damage: a combatant, a gem or a projectile.</summary>
public interface IAttackEntity
{
    FactionColor Faction { get; }
}
