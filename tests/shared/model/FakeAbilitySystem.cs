namespace Corvel.Tests;

using Corvel.Model;
using Corvel.Model.Battle.Ability;
using Corvel.Model.Battle.Ability.Selector;
using Corvel.Model.Battle.Ability.TemporaryEffects;
using Corvel.Model.Battle.Entity;
using Corvel.Model.Ged.Ability;
using Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>Stands in for the abilities of a battle: it gives every entity the slots of the test and notes what is fired.</summary>
sealed class FakeAbilitySystem(params SlotId[] slots) : IReadWriteAbilitySystem
{
    public List<IBattleEntity> Registered { get; } = [];

    /// <summary>A rule that is evaluated at each trigger; without one nothing listens.</summary>
    public string? Listener { get; set; }

    public List<object?> Heard { get; } = [];

    public IAbilityAnimationQueue AnimationQueue { get; } = new NoopAbilityAnimationQueue();

    public IReadOnlyAbilityRegistry AbilityRegistry => throw new NotSupportedException();

    public bool HasListeners(TriggerId triggerId) => Listener is not null;

    public bool TriggerReaction(TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, TriggerContext? context)
    {
        if (Listener is not null)
            Heard.Add(triggerEvaluator!.Evaluate(Listener));
        return Listener is not null;
    }

    public bool TriggerReactionMidCascade(TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, TriggerContext? context) =>
        TriggerReaction(triggerId, triggerEvaluator, context);

    public IReadOnlyDictionary<SlotId, AbilityEffects>? RegisterEntity(
        IBattleEntity source, SelectionWeights<IBattleEntity>? persistentTargetingWeights)
    {
        Registered.Add(source);
        return slots.ToDictionary(slot => slot, _ => new AbilityEffects());
    }

    public void UnRegisterEntity(IBattleEntity source)
    {
        if (!Registered.Remove(source))
            throw new InvalidOperationException("Entity hasn't been registered yet " + source);
    }

    public void RegisterReactiveTemporaryEffect(
        IReactiveTemporaryEffect effect, IBattleEntity owner, TriggerId triggerId, string triggerRule) =>
        throw new NotSupportedException();

    public void UnregisterReactiveTemporaryEffect(TemporaryEffectId effectId, IBattleEntity owner, TriggerId triggerId) =>
        throw new NotSupportedException();

    public void ExecuteAbility(IBattleEntity source, SlotId slot, ManualTargetSelection selectedTargets) =>
        throw new NotSupportedException();

    public void UpdateTmpEffects(IBattleEntity entity, TemporaryEffectsUpdatePhase phase) => throw new NotSupportedException();
}
