namespace Corvel.Model.Battle.Damage;

/// <summary>
/// The damage of one combatant, written anew for each attack. A team makes one for each member and gem, and four of five are
/// thrown away at once: whoever keeps an entry clones it.
/// </summary>
sealed class DamageDraft
{
    readonly AttackContext _attack;
    readonly DamageInfo _entry;
    readonly DamageComposite _composite;

    public DamageDraft(IEnvironmentContext environment, EntityModel attacker)
    {
        _attack = new AttackContext(environment, attacker, 0, 0);
        _entry = new DamageInfo(attacker.Faction, 0, 0, 0, _attack);
        _composite = new DamageComposite(_entry);
    }

    public DamageComposite Write(IEnvironmentContext environment, EntityModel attacker, FixedPoint attackPower, FixedPoint baseDamage)
    {
        _attack.Restart(environment, attacker, attackPower, attacker.GetAttackContextLevel());
        _entry.Restart(attacker.Faction, baseDamage, attacker.CriticalChance, attacker.CriticalMultiplier);
        return _composite;
    }
}
