/*
 * Lets tests drive code that expects an ability system without running real abilities. Registered
 * entities are kept in a list and all get the same slots with empty effects. Triggers, abilities
 * and target checks are handed to the delegates that a test sets, and a delegate left null is
 * skipped. The object serves as its own registry, so both interfaces share one state. Lookups of
 * receipts, targets and effects throw NotSupportedException.
 */
namespace Corvel.Tests;

/// <summary>Stands in for the abilities of a battle: it gives every entity the slots of the test and notes what is fired.</summary>
sealed class FakeAbilitySystem(params SlotId[] slots) : IReadWriteAbilitySystem, IReadOnlyAbilityRegistry
{
    public List<IBattleEntity> Registered { get; } = [];

    public List<(IReactiveTemporaryEffect Effect, IBattleEntity Owner)> ReactiveEffects { get; } = [];

    /// <summary>A rule that is evaluated at each trigger; without one nothing listens.</summary>
    public string? Listener { get; set; }

    public List<object?> Heard { get; } = [];

    /// <summary>What the battle's reactions do at each trigger.</summary>
    public Action<TriggerId>? Reaction { get; set; }

    /// <summary>What abilities do when they run.</summary>
    public Action<IBattleEntity, SlotId>? Ability { get; set; }

    /// <summary>Refuses what the player picked.</summary>
    public Action<ManualTargetSelection>? TargetCheck { get; set; }

    public IAbilityAnimationQueue AnimationQueue { get; init; } = new NoopAbilityAnimationQueue();

    public IReadOnlyAbilityRegistry AbilityRegistry => this;

    public bool HasListeners(TriggerId triggerId) => Listener is not null;

    public bool TriggerReaction(TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, TriggerContext? context)
    {
        // The rule is evaluated before the reaction runs, so Heard holds its value from before the
        // reaction's effects. With a Listener set, the evaluator must not be null.
        if (Listener is not null) Heard.Add(triggerEvaluator!.Evaluate(Listener));
        Reaction?.Invoke(triggerId);
        // A Reaction alone does not make this true: the result depends on Listener, which is read
        // again after the reaction.
        return Listener is not null;
    }

    public bool TriggerReactionMidCascade(TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, TriggerContext? context) =>
        TriggerReaction(triggerId, triggerEvaluator, context);

    public bool IsEntityRegistered(IBattleEntity entity) => Registered.Contains(entity);

    public IReadOnlyDictionary<SlotId, AbilityEffects>? RegisterEntity(
        IBattleEntity source, SelectionWeights<IBattleEntity>? persistentTargetingWeights)
    {
        // Registering twice throws, which brings to light code that adds an entity again without
        // taking it off first.
        if (IsEntityRegistered(source)) throw new InvalidOperationException("Duplicate registration " + source);
        Registered.Add(source);
        return slots.ToDictionary(slot => slot, _ => new AbilityEffects());
    }

    public void UnRegisterEntity(IBattleEntity source)
    {
        if (!Registered.Remove(source))
            throw new InvalidOperationException("Entity hasn't been registered yet " + source);
        // The owner's reactive effects go with it; unregistering one of them afterwards throws.
        ReactiveEffects.RemoveAll(listener => listener.Owner == source);
    }

    /// <summary>
    /// Trigger and rule are not kept, which is why unregistering matches by effect id and owner
    /// alone.
    /// </summary>
    public void RegisterReactiveTemporaryEffect(
        IReactiveTemporaryEffect effect, IBattleEntity owner, TriggerId triggerId, string triggerRule) =>
        ReactiveEffects.Add((effect, owner));

    public void UnregisterReactiveTemporaryEffect(TemporaryEffectId effectId, IBattleEntity owner, TriggerId triggerId)
    {
        // Removes all matches at once: with two effects of one id on the same owner, the first
        // call clears both and a second one throws.
        if (ReactiveEffects.RemoveAll(listener => listener.Effect.Id == effectId && listener.Owner == owner) == 0)
            throw new InvalidOperationException($"No registered reactive temporary effect {effectId} was found for {owner}");
    }

    /// <summary>
    /// TargetCheck refuses by throwing; when it is null or returns, the targets pass.
    /// </summary>
    public void ThrowIfTargetIsInvalid(IBattleEntity source, SlotId slot, ManualTargetSelection selectedTargets) =>
        TargetCheck?.Invoke(selectedTargets);

    public void ExecuteAbility(IBattleEntity source, SlotId slot, ManualTargetSelection selectedTargets) =>
        Ability?.Invoke(source, slot);

    public void UpdateTmpEffects(IBattleEntity entity, TemporaryEffectsUpdatePhase phase) => this.Update(entity, phase);

    public IReadOnlyDictionary<SlotId, AbilityEffects>? GetRegisteredReceipt(IBattleEntity entity) =>
        throw new NotSupportedException();

    public TargetSelectorId GetFirstTargetSelector(IBattleEntity entity, SlotId slot) => throw new NotSupportedException();

    public EffectDefinition GetFirstEffect(IBattleEntity entity, SlotId slot) => throw new NotSupportedException();

    public IEnumerable<T> GetAllValidTargets<T>(IBattleEntity entity, SlotId slot, int effectGroupIndex) =>
        throw new NotSupportedException();
}
