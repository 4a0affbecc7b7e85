/*
 * Fills an evaluator with what rules about damage read: who acted, who was hit, the damage, and
 * health and shield before and after. One overload describes a single hit by an ability, the other
 * folds the gem hits of one cascade step into a single event. Both use SetTarget for the fighter
 * that was hit and GetShieldDurability for its shield. An evaluator that is passed in is filled
 * and returned, so callers can reuse one.
 */
namespace Corvel.Model.Battle.Ability;

using System.Runtime.InteropServices;

/// <summary>Tells the rules that answer damage what happened.</summary>
public static class EntityDamagedTriggerHelper
{
    static readonly string ReceivedDamage = AbilityVariables.ReactionSourceProperty("ReceivedDamage");

    /// <summary>For damage that an ability dealt.</summary>
    /// <param name="evaluator">Takes the variables; a new one does when there is none.</param>
    public static ExpressionEvaluator CreateEntityDamagedTriggerEvaluator(
        IBattleEntity source, IBattleEntity target, AttackHistory attackHistory, ExpressionEvaluator? evaluator = null)
    {
        evaluator ??= new ExpressionEvaluator();
        AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(
            source, evaluator, AbilityVariables.ActingEntityFormat);
        var (shieldBefore, shieldAfter) = GetShieldDurability(attackHistory);
        evaluator.SetTarget(target, attackHistory.AppliedDamage.TotalDamage, new DamageSeen(
            target.MaxHealth,
            attackHistory.StartingHealth,
            attackHistory.ResultingHealth,
            shieldBefore,
            shieldAfter));
        evaluator.SetVariable(AbilityVariables.TriggeredByGems, false);
        // The empty list says that this hit had no projectiles. The step is skipped if the
        // evaluator reports that the owner variable will not be read.
        if (evaluator.MayRead(AbilityVariables.ProjectileHasOwner))
            evaluator.AddProjectilePropertiesToExpressionEvaluator([]);
        return evaluator;
    }

    /// <summary>For all gems that hit the target in one step of the cascade, in the order of their hits.</summary>
    /// <param name="evaluator">Takes the variables; a new one does when there is none.</param>
    public static ExpressionEvaluator CreateEntityDamagedTriggerEvaluator(
        IReadOnlyList<IBattleEntity>? sources,
        IBattleEntity target,
        List<ProjectileAttack> projectileAttacks,
        ExpressionEvaluator? evaluator = null)
    {
        evaluator ??= new ExpressionEvaluator();
        // Gem hits are described as the deed of a character, whoever the sources are. The list
        // only decides NotNull, which is false when it is null or empty.
        evaluator.SetVariable(
            new BattleKind(IsCharacter: true, IsEnemy: false, IsGem: false, NotNull: sources is { Count: > 0 }),
            AbilityVariables.ActingEntityFormat);

        FixedPoint damage = 0;
        // The extremes give way to the first hit's values. Two hits that take a shield from 50 to
        // 30 and from 30 to 0 yield 50 before and 0 after.
        var shieldBefore = FixedPoint.MinValue;
        var shieldAfter = FixedPoint.MaxValue;
        // Walks the list's own storage by reference, without copying the structs, so the list must
        // not grow or shrink during the loop.
        foreach (ref readonly var projectileAttack in CollectionsMarshal.AsSpan(projectileAttacks))
        {
            var attack = projectileAttack.Attack;
            damage += attack.AppliedDamage.TotalDamage;
            var (before, after) = GetShieldDurability(attack);
            shieldBefore = FixedPoint.Max(shieldBefore, before);
            // A hit without a shield counts as 0 and 0, so it can bring this minimum down to 0.
            shieldAfter = FixedPoint.Min(shieldAfter, after);
        }
        // Needs at least one attack, in the order of the hits: starting health comes from the
        // first, resulting health from the last. Hits from 100 to 70 and from 70 to 45 show the
        // rules 100 and 45.
        evaluator.SetTarget(target, damage, new DamageSeen(
            target.MaxHealth,
            projectileAttacks[0].Attack.StartingHealth,
            projectileAttacks[^1].Attack.ResultingHealth,
            shieldBefore,
            shieldAfter));
        evaluator.SetVariable(AbilityVariables.TriggeredByGems, true);
        if (evaluator.MayRead(AbilityVariables.ProjectileHasOwner))
        {
            var projectiles = new GemProjectile[projectileAttacks.Count];
            for (var i = 0; i < projectiles.Length; i++)
                projectiles[i] = projectileAttacks[i].Projectile;
            evaluator.AddProjectilePropertiesToExpressionEvaluator(projectiles);
        }
        return evaluator;
    }

    static void SetTarget(this ExpressionEvaluator evaluator, IBattleEntity target, FixedPoint damage, DamageSeen seen)
    {
        evaluator.SetVariable(target, AbilityVariables.ReactionSourceFormat);
        AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(
            target, evaluator, AbilityVariables.ReactionSourceFormat);
        evaluator.SetVariable(seen, AbilityVariables.ReactionSourceFormat);
        evaluator.SetVariable(ReceivedDamage, damage); // thorns read it, whatever the rules do
    }

    /// <summary>Only the first shield of a hit counts; nothing without one.</summary>
    static (FixedPoint Before, FixedPoint After) GetShieldDurability(in AttackHistory attackHistory)
    {
        if (attackHistory.AppliedDamage.AppliedDamageFilters is { } receipts)
        {
            for (var i = 0; i < receipts.Count; i++)
            {
                // Value is the durability left and Delta what the hit took: 30 and 20 give 50
                // before and 30 after.
                if (receipts[i].TemporaryEffectId == TemporaryEffectId.Shield)
                    return (receipts[i].Value + receipts[i].Delta, receipts[i].Value);
            }
        }
        return (0, 0);
    }
}
