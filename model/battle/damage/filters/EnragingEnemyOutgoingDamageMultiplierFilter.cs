/*
 * Scales base damage by a modifier looked up from the team's average level, fixed at construction,
 * and the level carried by the attack itself.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>Lets enemies hurt the team more with each level of their rage.</summary>
public sealed class EnragingEnemyOutgoingDamageMultiplierFilter : EntryDamageFilter
{
    readonly int _battleTeamAvgLevel;
    readonly ICombatMultiplierProvider _combatMultiplierProvider;

    public EnragingEnemyOutgoingDamageMultiplierFilter(
        int battleTeamAvgLevel, ICombatMultiplierProvider combatMultiplierProvider)
    {
        battleTeamAvgLevel.ThrowIfLessThan(1, nameof(battleTeamAvgLevel));
        combatMultiplierProvider.ThrowIfNull(nameof(combatMultiplierProvider));
        _battleTeamAvgLevel = battleTeamAvgLevel;
        _combatMultiplierProvider = combatMultiplierProvider;
    }

    public override DamageFilterPrecedence Precedence => DamageFilterPrecedence.High;

    /// <summary>
    /// Reads the attack level from the context and needs no target entity. The result multiplies
    /// what earlier filters left in BaseDamage, so it compounds with them.
    /// </summary>
    protected override void Change(IDamage entry) =>
        entry.BaseDamage *= _combatMultiplierProvider.GetEnragingEnemyOutgoingDamageModifier(
            _battleTeamAvgLevel, entry.AttackContext.AttackLevel);
}
