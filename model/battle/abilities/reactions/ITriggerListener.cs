namespace Corvel.Model.Battle.Ability;

public interface ITriggerListener : IValidData
{
    IBattleEntity Source { get; }

    /// <summary>Runs the listener if its condition holds; true when it ran.</summary>
    bool ExecuteListener(
        TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, IAbilitySystemContext abilitySystemContext);
}
