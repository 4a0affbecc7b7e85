namespace Corvel.Model.Battle.Ability;

using Corvel.Model.Battle.Entity;
using Corvel.Model.Ged;
using Corvel.Model.Ged.Ability;
using Orlend.Sdk.MissionManagement.Evaluation;

public interface ITriggerListener : IValidData
{
    IBattleEntity Source { get; }

    /// <summary>Runs the listener if its condition holds; true when it ran.</summary>
    bool ExecuteListener(
        TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, IAbilitySystemContext abilitySystemContext);
}
