namespace Corvel.Model.Battle.Damage;

/// <summary>A relic's rule that overwrites one value of the damage.</summary>
public sealed class DamageStatExpressionFilter(string condition, DamageStat targetStat, string expression)
    : ConditionalExpressionFilterBase<DamageStat>(
        condition,
        targetStat,
        expression,
        [typeof(FactionColor), typeof(MatchType), typeof(DamageCriticalityState)],
        [
            "CascadeNumber", "TurnCount", "TurnCountAtCurrentWave", "WaveNumber", "TotalWaves", "MatchType", "MatchedGems",
            "SourceFaction", "BaseDamage", "BaseMultiplier", "CriticalChance", "CriticalMultiplier", "CriticalityState",
        ]),
    IDamageFilter
{
    public DamagePipelinePhase Phase => DamagePipelinePhase.TargetCharacter;

    public DamageFilterPrecedence Precedence => DamageFilterPrecedence.High;

    public IReadOnlyList<IDamage> Apply(IReadOnlyList<IDamage> current)
    {
        for (var i = 0; i < current.Count; i++)
        {
            if (i == 0)
                DescribeAttack(current[i].AttackContext);
            DescribeEntry(current[i]);
            Evaluate();
            if (Enabled)
                Overwrite(current[i]);
        }
        return current;
    }

    /// <summary>The same for all entries of a hit.</summary>
    void DescribeAttack(IAttackContext context)
    {
        var environment = context.Environment;
        Evaluator.SetVariable("CascadeNumber", environment.CascadeNumber);
        Evaluator.SetVariable("TurnCount", environment.TurnCount);
        Evaluator.SetVariable("TurnCountAtCurrentWave", environment.TurnCountAtCurrentWave);
        Evaluator.SetVariable("WaveNumber", environment.WaveNumber);
        Evaluator.SetVariable("TotalWaves", environment.TotalWaves);
        Evaluator.SetVariable("MatchType", (long)context.MatchType);
        Evaluator.SetVariable("MatchedGems", context.MatchedGems);
        Evaluator.SetVariable("SourceFaction", (long)context.AttackEntity.Faction);
    }

    void DescribeEntry(IDamage entry)
    {
        Evaluator.SetVariable("BaseDamage", entry.BaseDamage);
        Evaluator.SetVariable("BaseMultiplier", entry.BaseMultiplier);
        Evaluator.SetVariable("CriticalChance", entry.CriticalChance);
        Evaluator.SetVariable("CriticalMultiplier", entry.CriticalMultiplier);
        Evaluator.SetVariable("CriticalityState", (long)entry.CriticalityState);
    }

    void Overwrite(IDamage entry)
    {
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
