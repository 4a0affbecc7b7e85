/*
 * Recomputes one of four damage values for each entry from a condition and an expression given as
 * text. The base class parses both texts and runs them once in its constructor with the variables
 * at 0. Apply then feeds it the entry's own values, evaluates again and overwrites the value if
 * the condition holds.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>A relic's rule that overwrites one value of the damage.</summary>
public sealed class DamageStatExpressionFilter(string condition, DamageStat targetStat, string expression)
    : ConditionalExpressionFilterBase<DamageStat>(condition, targetStat, expression, Names), IDamageFilter
{
    static readonly BattleVariable<IDamage>[] Variables =
    [
        new("CascadeNumber", entry => entry.AttackContext.Environment.CascadeNumber, 0),
        new("TurnCount", entry => entry.AttackContext.Environment.TurnCount, 0),
        new("TurnCountAtCurrentWave", entry => entry.AttackContext.Environment.TurnCountAtCurrentWave, 0),
        new("WaveNumber", entry => entry.AttackContext.Environment.WaveNumber, 0),
        new("TotalWaves", entry => entry.AttackContext.Environment.TotalWaves, 0),
        new("MatchType", entry => (long)entry.AttackContext.MatchType, 0),
        new("MatchedGems", entry => entry.AttackContext.MatchedGems, 0),
        new("SourceFaction", entry => (long)entry.AttackContext.AttackEntity.Faction, 0),
        new("BaseDamage", entry => entry.BaseDamage, 0),
        new("BaseMultiplier", entry => entry.BaseMultiplier, 0),
        new("CriticalChance", entry => entry.CriticalChance, 0),
        new("CriticalMultiplier", entry => entry.CriticalMultiplier, 0),
        new("CriticalityState", entry => (long)entry.CriticalityState, 0),
    ];

    /// <summary>
    /// Must stay below Variables: static fields are initialised in textual order, and the
    /// conversion would meet a null array. Describe pairs both arrays by index, so they need the
    /// same order.
    /// </summary>
    static readonly string[] Names = Array.ConvertAll(Variables, variable => variable.Name);

    public DamagePipelinePhase Phase => DamagePipelinePhase.TargetCharacter;

    public DamageFilterPrecedence Precedence => DamageFilterPrecedence.High;

    public IReadOnlyList<IDamage> Apply(IReadOnlyList<IDamage> current)
    {
        for (var i = 0; i < current.Count; i++)
        {
            // Enabled and ResultValue are left over from the previous entry until both calls have
            // run for this one.
            Describe(Variables, Names, current[i]);
            Evaluate();
            if (Enabled) Overwrite(current[i]);
        }
        return current;
    }

    void Overwrite(IDamage entry)
    {
        // The result replaces the old value instead of scaling it: an expression doubling a
        // BaseDamage of 30 yields 60, which is stored as is.
        switch (TargetField)
        {
            case DamageStat.BaseDamage:
                entry.BaseDamage = ResultValue;
                break;
            case DamageStat.BaseMultiplier:
                entry.BaseMultiplier = ResultValue;
                break;
            case DamageStat.CriticalChance:
                entry.CriticalChance = ResultValue;
                break;
            case DamageStat.CriticalMultiplier:
                entry.CriticalMultiplier = ResultValue;
                break;
        }
    }
}
