namespace Corvel.Model.Battle.Ability;

using Corvel.Model.Battle.Ability.TemporaryEffects;
using Corvel.Model.Battle.Damage;
using Corvel.Model.Battle.Enemy.ProjectileSimulation;
using Corvel.Model.Battle.Entity;
using Corvel.Model.Ged;
using Orlend.Sdk.Math;
using Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>Tells the rules that answer damage what happened.</summary>
public static class EntityDamagedTriggerHelper
{
    static readonly string s_receivedDamage = AbilityVariables.ReactionSourceProperty("ReceivedDamage");
    static readonly string s_beforeHealthNormalized = AbilityVariables.ReactionSourceProperty("BeforeHealthNormalized");
    static readonly string s_afterHealthNormalized = AbilityVariables.ReactionSourceProperty("AfterHealthNormalized");
    static readonly string s_beforeShieldDurability = AbilityVariables.ReactionSourceProperty("BeforeShieldDurability");
    static readonly string s_afterShieldDurability = AbilityVariables.ReactionSourceProperty("AfterShieldDurability");
    static readonly string s_actingIsCharacter = AbilityVariables.ActingEntityProperty(AbilityVariables.IsCharacter);
    static readonly string s_actingIsEnemy = AbilityVariables.ActingEntityProperty(AbilityVariables.IsEnemy);
    static readonly string s_actingIsGem = AbilityVariables.ActingEntityProperty(AbilityVariables.IsGem);
    static readonly string s_actingNotNull = AbilityVariables.ActingEntityProperty(AbilityVariables.NotNull);

    /// <summary>For damage that an ability dealt.</summary>
    /// <param name="evaluator">Takes the variables; a new one does when there is none.</param>
    public static ExpressionEvaluator CreateEntityDamagedTriggerEvaluator(
        IBattleEntity source, IBattleEntity target, AttackHistory attackHistory, ExpressionEvaluator? evaluator = null)
    {
        evaluator ??= new ExpressionEvaluator();
        AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(
            source, evaluator, AbilityVariables.ActingEntityFormat);
        var (shieldBefore, shieldAfter) = GetShieldDurability(attackHistory);
        evaluator.SetDamage(
            target,
            attackHistory.AppliedDamage.TotalDamage,
            attackHistory.StartingHealth,
            attackHistory.ResultingHealth,
            shieldBefore,
            shieldAfter);
        evaluator.SetVariable(AbilityVariables.TriggeredByGems, false);
        evaluator.AddProjectilePropertiesToExpressionEvaluator([]);
        return evaluator;
    }

    /// <summary>For all gems that hit the target in one step of the cascade, in the order of their hits.</summary>
    /// <param name="evaluator">Takes the variables; a new one does when there is none.</param>
    public static ExpressionEvaluator CreateEntityDamagedTriggerEvaluator(
        IReadOnlyList<IBattleEntity>? sources,
        IBattleEntity target,
        IReadOnlyList<ProjectileAttack> projectileAttacks,
        ExpressionEvaluator? evaluator = null)
    {
        evaluator ??= new ExpressionEvaluator();
        evaluator.SetVariable(s_actingIsCharacter, true);
        evaluator.SetVariable(s_actingNotNull, sources is { Count: > 0 });
        evaluator.SetVariable(s_actingIsEnemy, false);
        evaluator.SetVariable(s_actingIsGem, false);

        FixedPoint damage = 0;
        var shieldBefore = FixedPoint.MinValue;
        var shieldAfter = FixedPoint.MaxValue;
        var projectiles = new GemProjectile[projectileAttacks.Count];
        for (var i = 0; i < projectileAttacks.Count; i++)
        {
            var attack = projectileAttacks[i].Attack;
            damage += attack.AppliedDamage.TotalDamage;
            var (before, after) = GetShieldDurability(attack);
            shieldBefore = FixedPoint.Max(shieldBefore, before);
            shieldAfter = FixedPoint.Min(shieldAfter, after);
            projectiles[i] = projectileAttacks[i].Projectile;
        }
        evaluator.SetDamage(
            target,
            damage,
            projectileAttacks[0].Attack.StartingHealth,
            projectileAttacks[^1].Attack.ResultingHealth,
            shieldBefore,
            shieldAfter);
        evaluator.SetVariable(AbilityVariables.TriggeredByGems, true);
        evaluator.AddProjectilePropertiesToExpressionEvaluator(projectiles);
        return evaluator;
    }

    static void SetDamage(
        this ExpressionEvaluator evaluator,
        IBattleEntity target,
        FixedPoint damage,
        FixedPoint healthBefore,
        FixedPoint healthAfter,
        FixedPoint shieldBefore,
        FixedPoint shieldAfter)
    {
        evaluator.SetVariable(target, AbilityVariables.ReactionSourceFormat);
        AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(
            target, evaluator, AbilityVariables.ReactionSourceFormat);
        evaluator.SetVariable(s_receivedDamage, damage);
        evaluator.SetVariable(s_beforeHealthNormalized, healthBefore / target.MaxHealth);
        evaluator.SetVariable(s_afterHealthNormalized, healthAfter / target.MaxHealth);
        evaluator.SetVariable(s_beforeShieldDurability, shieldBefore);
        evaluator.SetVariable(s_afterShieldDurability, shieldAfter);
    }

    /// <summary>Only the first shield of a hit counts; nothing without one.</summary>
    static (FixedPoint Before, FixedPoint After) GetShieldDurability(AttackHistory attackHistory)
    {
        if (attackHistory.AppliedDamage.AppliedDamageFilters is { } receipts)
        {
            for (var i = 0; i < receipts.Count; i++)
            {
                if (receipts[i].TemporaryEffectId == TemporaryEffectId.Shield)
                    return (receipts[i].Value + receipts[i].Delta, receipts[i].Value);
            }
        }
        return (0, 0);
    }
}
