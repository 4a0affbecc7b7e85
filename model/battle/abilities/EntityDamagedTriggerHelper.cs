/*
 * Builds the evaluator with which reactions to damage check their conditions. Both public
 * overloads start from ShowTarget, which presents the damaged entity as the reaction source, and
 * then add the attacker, the damage and the projectiles. One describes a single hit of an ability,
 * the other folds several gem hits into one event. They set the same damage names, so a condition
 * can be read in either case, and TriggeredByGems tells the two apart.
 */
namespace Corvel.Model.Battle.Ability;

using Corvel.Model.Battle.Ability.TemporaryEffects;
using Corvel.Model.Battle.Enemy.ProjectileSimulation;
using Corvel.Model.Battle.Entity;
using Corvel.Model.Ged;
using Orlend.Sdk.Math;
using Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>Shows damage to the conditions of the reactions that answer it.</summary>
public static class EntityDamagedTriggerHelper
{
    static readonly string s_receivedDamage = AbilityVariables.ReactionSourceProperty("ReceivedDamage");
    static readonly string s_beforeHealthNormalized = AbilityVariables.ReactionSourceProperty("BeforeHealthNormalized");
    static readonly string s_afterHealthNormalized = AbilityVariables.ReactionSourceProperty("AfterHealthNormalized");
    static readonly string s_beforeShieldDurability = AbilityVariables.ReactionSourceProperty("BeforeShieldDurability");
    static readonly string s_afterShieldDurability = AbilityVariables.ReactionSourceProperty("AfterShieldDurability");

    /// <summary>For the damage of an ability.</summary>
    public static ExpressionEvaluator CreateEntityDamagedTriggerEvaluator(
        IBattleEntity source, IBattleEntity target, AttackHistory attackHistory)
    {
        var evaluator = ShowTarget(target);
        AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(
            source, evaluator, AbilityVariables.ActingEntityFormat);

        var (shieldBefore, shieldAfter) = GetShieldDurability(attackHistory);
        evaluator.SetVariable(s_receivedDamage, attackHistory.AppliedDamage.TotalDamage);
        // Health is given as a share of the maximum: 30 left of 120 reads as 0.25.
        evaluator.SetVariable(s_beforeHealthNormalized, attackHistory.StartingHealth / target.MaxHealth);
        evaluator.SetVariable(s_afterHealthNormalized, attackHistory.ResultingHealth / target.MaxHealth);
        evaluator.SetVariable(s_beforeShieldDurability, shieldBefore);
        evaluator.SetVariable(s_afterShieldDurability, shieldAfter);
        evaluator.SetVariable(AbilityVariables.TriggeredByGems, false);
        // No gem flew here, so the projectile properties are set from an empty list.
        evaluator.AddProjectilePropertiesToExpressionEvaluator([]);
        return evaluator;
    }

    /// <summary>For all gems that hit an enemy while they flew over one row, in the order of their hits.</summary>
    public static ExpressionEvaluator CreateEntityDamagedTriggerEvaluator(
        IReadOnlyList<IBattleEntity>? sources, IBattleEntity target, IReadOnlyList<ProjectileAttack> projectileAttacks)
    {
        var evaluator = ShowTarget(target);
        evaluator.SetVariable(AbilityVariables.ActingEntityProperty(AbilityVariables.IsCharacter), true);
        // The sources are not shown one by one. The acting entity counts as a character in any
        // case, and NotNull alone tells whether the list held somebody.
        evaluator.SetVariable(AbilityVariables.ActingEntityProperty(AbilityVariables.NotNull), sources is { Count: > 0 });
        evaluator.SetVariable(AbilityVariables.ActingEntityProperty(AbilityVariables.IsEnemy), false);
        evaluator.SetVariable(AbilityVariables.ActingEntityProperty(AbilityVariables.IsGem), false);

        FixedPoint damage = 0;
        // The extremes make the first hit replace both values. Two hits that take a shield from 50
        // to 30 and from 30 to 10 give 50 before and 10 after; a third hit without a shield
        // receipt counts as (0, 0) and lowers only the second value to 0.
        var shieldBefore = FixedPoint.MinValue;
        var shieldAfter = FixedPoint.MaxValue;
        foreach (var hit in projectileAttacks)
        {
            damage += hit.Attack.AppliedDamage.TotalDamage;
            var (before, after) = GetShieldDurability(hit.Attack);
            shieldBefore = FixedPoint.Max(shieldBefore, before);
            shieldAfter = FixedPoint.Min(shieldAfter, after);
        }
        evaluator.SetVariable(s_receivedDamage, damage);
        // Needs at least one hit, as an empty list throws here, and relies on the order of the
        // hits: 100 to 80 and 80 to 50 of 100 health read as 1 before and 0.5 after.
        evaluator.SetVariable(s_beforeHealthNormalized, projectileAttacks[0].Attack.StartingHealth / target.MaxHealth);
        evaluator.SetVariable(s_afterHealthNormalized, projectileAttacks[^1].Attack.ResultingHealth / target.MaxHealth);
        evaluator.SetVariable(s_beforeShieldDurability, shieldBefore);
        evaluator.SetVariable(s_afterShieldDurability, shieldAfter);
        evaluator.SetVariable(AbilityVariables.TriggeredByGems, true);
        evaluator.AddProjectilePropertiesToExpressionEvaluator(projectileAttacks.Select(hit => hit.Projectile));
        return evaluator;
    }

    static ExpressionEvaluator ShowTarget(IBattleEntity target)
    {
        // A plain evaluator does not know which names its rules will read, so SetVariable gives it
        // every value of the target, and React does not hand it back to the registry.
        var evaluator = new ExpressionEvaluator();
        evaluator.SetVariable(target, AbilityVariables.ReactionSourceFormat);
        AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(
            target, evaluator, AbilityVariables.ReactionSourceFormat);
        return evaluator;
    }

    /// <summary>What the shield could still absorb before and after the hit; nothing where there was none.</summary>
    static (FixedPoint Before, FixedPoint After) GetShieldDurability(AttackHistory attack)
    {
        // A missing filter list counts as empty, and the first shield receipt decides.
        foreach (var receipt in attack.AppliedDamage.AppliedDamageFilters ?? [])
        {
            if (receipt.TemporaryEffectId == TemporaryEffectId.Shield)
                return (receipt.Value + receipt.Delta, receipt.Value);
        }
        return (0, 0);
    }
}
