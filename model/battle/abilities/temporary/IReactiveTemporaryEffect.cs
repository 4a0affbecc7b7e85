/*
 * Hands a trigger to a temporary effect, together with an evaluator that may be null.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>A temporary effect that answers triggers.</summary>
public interface IReactiveTemporaryEffect
{
    TemporaryEffectId Id { get; }

    void ExecuteReaction(
        TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, IAbilitySystemContext abilitySystemContext);
}
