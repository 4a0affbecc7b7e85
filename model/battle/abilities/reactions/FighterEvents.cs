/*
 * Extension methods that turn a deed between two fighters into a trigger of the reaction system.
 * They ask for listeners first, have an evaluator filled with both fighters and the details of the
 * event, and end in Fire. A null evaluator travels along that path as the sign that nobody
 * listens. AnnounceDamage also asks whether a listener can answer for this very target.
 */
namespace Corvel.Model.Battle.Ability;

/// <summary>
/// Fires the triggers of what one entity does to another. Nobody listens to most of them, and then no variables are made;
/// they fire all the same, because that is where endless chains of reactions are noticed.
/// </summary>
static class FighterEvents
{
    public static void AnnounceDamage(
        this IReactionSystem reactions, IBattleEntity source, IBattleEntity target, AttackHistory history)
    {
        const TriggerId trigger = TriggerId.EntityDamaged;
        // Three cases: without listeners the bare trigger fires; with one that can answer for this
        // target it fires with its variables; with listeners for other fighters only, nothing is
        // fired.
        if (!reactions.HasListeners(trigger))
        {
            reactions.Fire(trigger, null, source, target);
        }
        else if (reactions.HasListeners(trigger, target))
        {
            reactions.Fire(
                trigger,
                EntityDamagedTriggerHelper.CreateEntityDamagedTriggerEvaluator(
                    source, target, history, reactions.CreateEvaluator(trigger)),
                source,
                target);
        }
    }

    public static void AnnounceHealing(
        this IReactionSystem reactions, IBattleEntity source, IBattleEntity target, HealingHistory history)
    {
        var evaluator = reactions.DescribeFighters(TriggerId.EntityHealed, source, target);
        // On a null evaluator, ?. skips the call and does not evaluate its arguments either.
        evaluator?.SetVariable("ReactionSource.HealingAmount", history.HealingDealtNormalized);
        evaluator?.SetVariable("ReactionSource.ResultingHealth", history.ResultingHealthNormalized);
        reactions.Fire(TriggerId.EntityHealed, evaluator, source, target);
    }

    /// <summary>
    /// Call it after the timer has changed, since the rules get the difference and the result from
    /// the receipt.
    /// </summary>
    public static void AnnounceActionTimer(
        this IReactionSystem reactions, IBattleEntity source, IBattleEntity target, ActionTimerAlterationReceipt receipt)
    {
        var evaluator = reactions.DescribeFighters(TriggerId.ActionTimerChanged, source, target);
        evaluator?.SetVariable("ReactionSource.TimerDifference", receipt.ActionTimerDifference);
        evaluator?.SetVariable("ReactionSource.TimerResult", receipt.ResultingActionTimer);
        reactions.Fire(TriggerId.ActionTimerChanged, evaluator, source, target);
    }

    /// <summary>
    /// The summoner is the acting entity and the newcomer the reaction source, so rules read the
    /// newcomer's values under that name.
    /// </summary>
    public static void AnnounceSummon(this IReactionSystem reactions, IBattleEntity source, IBattleEntity summoned) =>
        reactions.Fire(
            TriggerId.EnemySummoned,
            reactions.DescribeFighters(TriggerId.EnemySummoned, source, summoned),
            source,
            summoned);

    public static void AnnounceTemporaryEffect(
        this IReactionSystem reactions,
        IBattleEntity source,
        IBattleEntity target,
        TemporaryEffectId effectId,
        TemporaryEffectStatus status)
    {
        const TriggerId trigger = TriggerId.TemporaryEffectChanged;
        ExpressionEvaluator? evaluator = null;
        // This event has a method of its own to describe the fighters, the effect and its status,
        // so DescribeFighters is not used and the listener check is repeated here.
        if (reactions.HasListeners(trigger))
        {
            evaluator = AbilityVariables.CreateTemporaryEffectEventExpressionEvaluator(
                source, target, status, effectId, reactions.CreateEvaluator(trigger));
        }
        reactions.Fire(trigger, evaluator, source, target);
    }

    /// <summary>Null when nobody listens.</summary>
    static ExpressionEvaluator? DescribeFighters(
        this IReactionSystem reactions, TriggerId trigger, IBattleEntity source, IBattleEntity target)
    {
        if (!reactions.HasListeners(trigger)) return null;
        var evaluator = reactions.CreateEvaluator(trigger);
        evaluator.SetVariable(source, AbilityVariables.ActingEntityFormat);
        AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(
            source, evaluator, AbilityVariables.ActingEntityFormat);
        // The reaction source is the fighter to whom it happened, not the one who acted. Swapping
        // the two formats would turn the rules around.
        evaluator.SetVariable(target, AbilityVariables.ReactionSourceFormat);
        AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(
            target, evaluator, AbilityVariables.ReactionSourceFormat);
        return evaluator;
    }

    /// <summary>
    /// Context and evaluator are both present or both null. The single source is wrapped in a list
    /// because a trigger can have several, as with gem hits.
    /// </summary>
    static void Fire(
        this IReactionSystem reactions, TriggerId trigger, ExpressionEvaluator? evaluator, IBattleEntity source, IBattleEntity target) =>
        reactions.TriggerReaction(trigger, evaluator, evaluator is null ? null : new TriggerContext([source], target));
}
