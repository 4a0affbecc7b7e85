/*
 * Offers the combatant's stats as named variables to the condition and the expression, which the
 * base class evaluates, and writes the result over the target stat when the filter turns out
 * enabled.
 */
namespace Corvel.Model.Battle.Entity;

/// <summary>A relic's rule that overwrites one stat of a combatant before the battle.</summary>
public sealed class EntityModelExpressionFilter<T>(string condition, EntityStat targetStat, string expression)
    : ConditionalExpressionFilterBase<EntityStat>(condition, targetStat, expression, Names),
    IEntityModelFilter<T>
    where T : EntityModel
{
    static readonly BattleVariable<T>[] Variables =
    [
        new("Level", entity => entity.Level, 0),
        new("Faction", entity => (long)entity.Faction, 0),
        new("MaxHealth", entity => entity.MaxHealth, 0),
        new("Attack", entity => entity.Attack, 0),
        new("CriticalChance", entity => entity.CriticalChance, 0),
        new("CriticalMultiplier", entity => entity.CriticalMultiplier, 0),
    ];

    /// <summary>
    /// Has to stay below Variables: static initializers run in the order of the text, and above it
    /// ConvertAll would get null and throw. Deriving the names also keeps both arrays in the same
    /// order.
    /// </summary>
    static readonly string[] Names = Array.ConvertAll(Variables, variable => variable.Name);

    /// <summary>Leaves the current health as it is, also where the maximum changes.</summary>
    public T Initialize(T entity)
    {
        // The variables must be filled from this entity before Evaluate, or the result would not
        // be based on its stats.
        Describe(Variables, Names, entity);
        Evaluate();
        if (Enabled) Overwrite(entity);
        return entity;
    }

    void Overwrite(T entity)
    {
        // CurrentHealth and Ability have no case, so a filter aimed at them changes nothing and
        // raises no error.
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
