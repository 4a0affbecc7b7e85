/*
 * Answers a board's questions about triggers with false and throws on whatever would need a
 * registered ability. A caller may therefore ask for listeners or fire triggers freely, but must
 * not register entities or effects, execute abilities or read the registry. The animation queue is
 * the one object it holds, the same for its whole life.
 */
namespace Corvel.Benchmarks;

/// <summary>The ability system of a board on which nobody has abilities.</summary>
sealed class NoAbilities : IReadWriteAbilitySystem
{
    public IAbilityAnimationQueue AnimationQueue { get; } = new NoopAbilityAnimationQueue();

    public IReadOnlyAbilityRegistry AbilityRegistry => throw NothingRegistered();

    public bool HasListeners(TriggerId triggerId) => false;

    public bool TriggerReaction(TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, TriggerContext? context) => false;

    public bool TriggerReactionMidCascade(
        TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, TriggerContext? context) => false;

    public void RegisterReactiveTemporaryEffect(
        IReactiveTemporaryEffect effect, IBattleEntity owner, TriggerId triggerId, string triggerRule) =>
        throw NothingRegistered();

    public void UnregisterReactiveTemporaryEffect(TemporaryEffectId effectId, IBattleEntity owner, TriggerId triggerId) =>
        throw NothingRegistered();

    public IReadOnlyDictionary<SlotId, AbilityEffects>? RegisterEntity(
        IBattleEntity source, SelectionWeights<IBattleEntity>? persistentTargetingWeights) => throw NothingRegistered();

    public void UnRegisterEntity(IBattleEntity source) => throw NothingRegistered();

    public void ExecuteAbility(IBattleEntity source, SlotId slot, ManualTargetSelection selectedTargets) =>
        throw NothingRegistered();

    /// <summary>
    /// Throws even for an entity without temporary effects, so callers have to leave this step out.
    /// </summary>
    public void UpdateTmpEffects(IBattleEntity entity, TemporaryEffectsUpdatePhase phase) => throw NothingRegistered();

    /// <summary>
    /// Only makes the exception; the throw stays with each member, which lets it be the whole body
    /// whatever the return type.
    /// </summary>
    static InvalidOperationException NothingRegistered() => new("This board has no abilities.");
}
