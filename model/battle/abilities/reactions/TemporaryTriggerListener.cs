/*
 * Lets a temporary effect answer a trigger: ExecuteListener tests the rule inherited from the base
 * class and, when it holds, hands the trigger, evaluator and context on to the effect.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>A temporary effect that reacts. It does so even when its owner is dead.</summary>
public sealed class TemporaryTriggerListener : TriggerListenerBase
{
    public TemporaryTriggerListener(IBattleEntity source, IReactiveTemporaryEffect effect, string? triggerRule)
        : base(source, triggerRule)
    {
        Effect = effect;
        // Must follow the assignment above, because the override below already reads Effect.
        ThrowIfInvalid();
    }

    public IReactiveTemporaryEffect Effect { get; }

    public override bool ExecuteListener(
        TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, IAbilitySystemContext abilitySystemContext)
    {
        // Returning false tells the caller that the effect did not react.
        if (!ConditionSatisfied(triggerEvaluator)) return false;
        Effect.ExecuteReaction(triggerId, triggerEvaluator, abilitySystemContext);
        return true;
    }

    public override void ThrowIfInvalid()
    {
        base.ThrowIfInvalid();
        Effect.ThrowIfNull(nameof(Effect));
    }
}
