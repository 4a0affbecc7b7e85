namespace Corvel.Model.Battle.Entity;

using Corvel.Model.Battle.Damage;

/// <summary>A relic's rule that overwrites one stat of a combatant before the battle.</summary>
public sealed class EntityModelExpressionFilter<T>(string condition, EntityStat targetStat, string expression)
    : ConditionalExpressionFilterBase<EntityStat>(
        condition,
        targetStat,
        expression,
        [typeof(FactionColor)],
        ["Level", "Faction", "MaxHealth", "Attack", "CriticalChance", "CriticalMultiplier"]),
    IEntityModelFilter<T>
    where T : EntityModel
{
    /// <summary>Leaves the current health as it is, also where the maximum changes.</summary>
    public T Initialize(T entity)
    {
        Evaluator.SetVariable("Level", entity.Level);
        Evaluator.SetVariable("Faction", (long)entity.Faction);
        Evaluator.SetVariable("MaxHealth", entity.MaxHealth);
        Evaluator.SetVariable("Attack", entity.Attack);
        Evaluator.SetVariable("CriticalChance", entity.CriticalChance);
        Evaluator.SetVariable("CriticalMultiplier", entity.CriticalMultiplier);
        Evaluate();
        if (Enabled)
            Overwrite(entity);
        return entity;
    }

    void Overwrite(T entity)
    {
        switch (TargetField)
        {
            case EntityStat.Level:
                entity.Level = (int)ResultValue;
                break;
            case EntityStat.Faction:
                entity.Faction = (FactionColor)(int)ResultValue;
                break;
            case EntityStat.MaxHealth:
                entity.MaxHealth = ResultValue;
                break;
            case EntityStat.Attack:
                entity.Attack = ResultValue;
                break;
            case EntityStat.CriticalChance:
                entity.CriticalChance = ResultValue;
                break;
            case EntityStat.CriticalMultiplier:
                entity.CriticalMultiplier = ResultValue;
                break;
        }
    }
}
