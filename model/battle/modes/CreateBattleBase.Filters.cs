namespace Corvel.Model.Battle.GameMode;

/// <summary>The damage rules of every battle, whatever its mode. The order in which they are added is part of the rules.</summary>
public abstract partial class CreateBattleBase
{
    public static IEnumerable<IDamageFilter> GetDefaultGemCascadeFilters(IBattleConfig battleConfig)
    {
        var multipliers = battleConfig.CombatMultiplierProvider;
        yield return new FactionFilter(multipliers);
        yield return new CriticalityFilter();
        yield return new CascadeDamageFilter(multipliers);
        yield return new SpecialMatchDamageFilter(multipliers);
        yield return new EmpoweredAndCrackedGemsDamageFilter(multipliers);
        yield return new CloneDamageFilter();
        yield return new FactionAdvantageFilter(multipliers);
        if (battleConfig.IsEnragingBattle)
            yield return new EnragingEnemyDamageMultiplierFilter(battleConfig.AverageTeamLevel, multipliers, isIncoming: true);
    }

    public static IEnumerable<IDamageFilter> GetDefaultEnemyAttackFilters(IBattleConfig battleConfig)
    {
        yield return new CriticalityFilter();
        yield return new CloneDamageFilter();
        yield return new FactionAdvantageFilter(battleConfig.CombatMultiplierProvider);
    }

    public static IEnumerable<IDamageFilter> GetDefaultAbilityFilters(BattleConfig battleConfig)
    {
        var multipliers = battleConfig.CombatMultiplierProvider;
        yield return new CriticalityFilter();
        yield return new CloneDamageFilter();
        yield return new FactionAdvantageFilter(multipliers);
        if (battleConfig.IsEnragingBattle)
            yield return new EnragingEnemyDamageMultiplierFilter(battleConfig.AverageTeamLevel, multipliers, isIncoming: true);
    }

    public static IEnumerable<IDamageFilter> GetDefaultEnragingEnemyOutgoingDamageFilters(IBattleConfig battleConfig)
    {
        if (battleConfig.IsEnragingBattle)
        {
            yield return new EnragingEnemyDamageMultiplierFilter(
                battleConfig.AverageTeamLevel, battleConfig.CombatMultiplierProvider, isIncoming: false);
        }
    }
}
