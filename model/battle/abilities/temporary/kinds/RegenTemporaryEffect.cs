namespace Corvel.Model.Battle.Ability.TemporaryEffects;

using Corvel.Model.Battle.Common;
using Corvel.Model.Battle.Entity;
using Corvel.Model.Ged;
using Corvel.Model.Ged.Ability;
using Orlend.Sdk.Math;
using Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>Heals the target at each update, the more so the more updates are left.</summary>
public sealed class RegenTemporaryEffect : UpdateBasedTemporaryEffect
{
    readonly FixedPoint _healthMultiplier;
    readonly IBattleEntity _source;

    public RegenTemporaryEffect(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        IAbilitySystemContext abilitySystemContext,
        ICombatMultiplierProvider multiplierProvider,
        IReactionSystem reactionSystem)
        : base(definition.TemporaryEffectId, target, definition.GetArg1<int>(), reactionSystem)
    {
        TemporaryEffectGuards.ThrowIfAnyIsNull(source, target, abilitySystemContext, multiplierProvider);
        definition.TemporaryEffectId.ThrowIfNotFor<RegenTemporaryEffect>(TemporaryEffectId.Regen);
        _healthMultiplier = multiplierProvider.GetTemporaryEffectMultiplier(Id);
        _healthMultiplier.ThrowIfNotPositive("multiplier");
        _source = source;
    }

    protected override void OnUpdateInternal(IAbilitySystemContext abilitySystemContext)
    {
        var history = Target.DoHealing(FixedPoint.Round(Target.MaxHealth * _healthMultiplier * UpdatesLeft));
        abilitySystemContext.AnimationQueue.Enqueue(new RegenHistory(history));
        AnnounceHealing(history);
    }

    void AnnounceHealing(HealingHistory history)
    {
        if (!ReactionSystem.HasListeners(TriggerId.EntityHealed))
        {
            ReactionSystem.TriggerReaction(TriggerId.EntityHealed, null, null);
            return;
        }
        var evaluator = new ExpressionEvaluator();
        evaluator.SetVariable(Target, AbilityVariables.ReactionSourceFormat);
        AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(
            Target, evaluator, AbilityVariables.ReactionSourceFormat);
        evaluator.SetVariable(_source, AbilityVariables.ActingEntityFormat);
        AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(
            _source, evaluator, AbilityVariables.ActingEntityFormat);
        evaluator.SetVariable("ReactionSource.HealingAmount", history.HealingDealtNormalized);
        evaluator.SetVariable("ReactionSource.ResultingHealth", history.ResultingHealthNormalized);
        ReactionSystem.TriggerReaction(TriggerId.EntityHealed, evaluator, new TriggerContext([_source], Target));
    }
}
