namespace Corvel.Model.Battle.Damage;

/// <summary>Lets a strong team hurt enraged enemies more, and enemies the team with each level of their rage.</summary>
public sealed class EnragingEnemyDamageMultiplierFilter : EntryDamageFilter
{
    readonly int _battleTeamAvgLevel;
    readonly ICombatMultiplierProvider _combatMultiplierProvider;
    readonly bool _isIncoming;

    /// <param name="isIncoming">For damage that the enemies take; false for what they deal.</param>
    public EnragingEnemyDamageMultiplierFilter(
        int battleTeamAvgLevel, ICombatMultiplierProvider combatMultiplierProvider, bool isIncoming)
    {
        battleTeamAvgLevel.ThrowIfLessThan(1, nameof(battleTeamAvgLevel));
        combatMultiplierProvider.ThrowIfNull(nameof(combatMultiplierProvider));
        _battleTeamAvgLevel = battleTeamAvgLevel;
        _combatMultiplierProvider = combatMultiplierProvider;
        _isIncoming = isIncoming;
    }

    public override DamageFilterPrecedence Precedence => DamageFilterPrecedence.High;

    protected override void Change(IDamage entry) => entry.BaseDamage *= _isIncoming
        ? _combatMultiplierProvider.GetEnragingEnemyIncomingDamageModifier(
            _battleTeamAvgLevel, entry.AttackContext.TargetEntity!.Level)
        : _combatMultiplierProvider.GetEnragingEnemyOutgoingDamageModifier(
            _battleTeamAvgLevel, entry.AttackContext.AttackLevel);
}
