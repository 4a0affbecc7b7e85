/*
 * Scales base damage by a modifier looked up from the team's average level, fixed at construction,
 * and the level of the enemy being hit, read anew for each entry.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>Lets a strong team hurt enraged enemies more.</summary>
public sealed class EnragingEnemyIncomingDamageMultiplierFilter : EntryDamageFilter
{
    readonly int _battleTeamAvgLevel;
    readonly ICombatMultiplierProvider _combatMultiplierProvider;

    public EnragingEnemyIncomingDamageMultiplierFilter(
        int battleTeamAvgLevel, ICombatMultiplierProvider combatMultiplierProvider)
    {
        battleTeamAvgLevel.ThrowIfLessThan(1, nameof(battleTeamAvgLevel));
        combatMultiplierProvider.ThrowIfNull(nameof(combatMultiplierProvider));
        _battleTeamAvgLevel = battleTeamAvgLevel;
        _combatMultiplierProvider = combatMultiplierProvider;
    }

    public override DamageFilterPrecedence Precedence => DamageFilterPrecedence.High;

    protected override void Change(IDamage entry)
    {
        var target = entry.AttackContext.TargetEntity;
        // The level comes from the target, so this filter only works on entries whose context
        // already names one; otherwise it throws before changing the entry.
        target.ThrowIfNull(nameof(IAttackContext.TargetEntity));
        entry.BaseDamage *=
            _combatMultiplierProvider.GetEnragingEnemyIncomingDamageModifier(_battleTeamAvgLevel, target.Level);
    }
}
