/*
 * Maps each battle entity to its abilities by slot, and each trigger to those who react to it.
 * RegisterEntity also files the entity's reactive abilities under their triggers, and
 * UnregisterEntity clears both sides. Reactive temporary effects are added and removed by a pair
 * of calls of their own, per owner, effect and trigger. Lookups by entity go through Find, which
 * throws for an unknown entity and gives null for one without abilities. A trigger's group of
 * listeners is made on first need, so readers take a missing group to mean that nobody listens.
 */
namespace Corvel.Model.Battle.Ability;

/// <summary>Keeps the abilities of every entity in battle, and who listens to which trigger.</summary>
public sealed class AbilityRegistry : IReadOnlyAbilityRegistry
{
    /// <summary>
    /// A null value marks an entity that is registered but has no abilities, which keeps it apart
    /// from an unknown one.
    /// </summary>
    readonly Dictionary<IBattleEntity, OrderedDictionary<SlotId, AbilityCreationReceipt>?> _registeredEntities =
        new(new BattleEntityComparer());

    /// <summary>By the place of the trigger among all: every event of the battle asks who listens.</summary>
    readonly ListenersOfTrigger?[] _listeners = new ListenersOfTrigger?[TriggerPlaces.Count];

    public bool IsEntityRegistered(IBattleEntity entity) => _registeredEntities.ContainsKey(entity);

    /// <param name="allEffects">Null or empty for an entity without abilities.</param>
    public void RegisterEntity(IBattleEntity entity, OrderedDictionary<SlotId, AbilityCreationReceipt>? allEffects)
    {
        entity.ThrowIfNull(nameof(entity));
        // The comparer decides what a duplicate is: an entity rebuilt with the same id is refused
        // until the earlier one is unregistered.
        if (IsEntityRegistered(entity)) throw new InvalidOperationException("Duplicate registration of " + entity);
        if (allEffects is not { Count: > 0 })
        {
            _registeredEntities.Add(entity, null);
            return;
        }
        ParseTriggerListeners(entity, allEffects);
        _registeredEntities.Add(entity, allEffects);
    }

    /// <summary>Its reactions go with it.</summary>
    public void UnregisterEntity(IBattleEntity entity)
    {
        entity.ThrowIfNull(nameof(entity));
        if (!_registeredEntities.Remove(entity))
            throw new InvalidOperationException("Entity hasn't been registered yet " + entity);
        // All groups are visited, because temporary effects may have made the entity a listener
        // under triggers that its abilities do not name.
        foreach (var ofTrigger in _listeners)
            ofTrigger?.RemoveAllOf(entity);
    }

    /// <summary>Null for an entity without abilities.</summary>
    public IReadOnlyDictionary<SlotId, AbilityCreationReceipt>? GetRegisteredAbilities(IBattleEntity entity) => Find(entity);

    /// <summary>
    /// Builds a new dictionary on each call, in the slot order of registration, so changes to the
    /// result do not reach the registry.
    /// </summary>
    public IReadOnlyDictionary<SlotId, AbilityEffects>? GetRegisteredReceipt(IBattleEntity entity)
    {
        if (Find(entity) is not { } abilities) return null;
        var definitions = new OrderedDictionary<SlotId, AbilityEffects>(abilities.Count);
        foreach (var (slot, receipt) in abilities)
            definitions.Add(slot, receipt.EffectDefinition);
        return definitions;
    }

    /// <summary>
    /// Looks at the first effect group alone, so the ability must have one; an empty slot throws.
    /// </summary>
    public TargetSelectorId GetFirstTargetSelector(IBattleEntity entity, SlotId slot) =>
        GetReceipt(entity, slot).EffectDefinition.EffectGroups[0].TargetSelectorId;

    /// <summary>
    /// Needs a first group with at least one effect in it.
    /// </summary>
    public EffectDefinition GetFirstEffect(IBattleEntity entity, SlotId slot) =>
        GetReceipt(entity, slot).EffectDefinition.EffectGroups[0].EffectDefinitions[0];

    public IEnumerable<T> GetAllValidTargets<T>(IBattleEntity entity, SlotId slot, int effectGroupIndex) =>
        GetReceipt(entity, slot).Ability.GetAllValidTargets<T>(effectGroupIndex);

    /// <summary>
    /// Who answers the trigger, in the order of the reactions: temporary effects first, then abilities by falling priority.
    /// The list never changes; whoever comes or goes makes a new one.
    /// </summary>
    public ITriggerListener[] GetListeners(TriggerId triggerId) =>
        _listeners[TriggerPlaces.Of(triggerId)]?.InOrder ?? [];

    /// <summary>
    /// False without asking further when the trigger has no group yet.
    /// </summary>
    public bool MayAnswer(TriggerId triggerId, IBattleEntity subject) =>
        _listeners[TriggerPlaces.Of(triggerId)]?.MayAnswer(subject) ?? false;

    /// <summary>For the variables of one firing of the trigger.</summary>
    internal KnownRulesEvaluator TakeEvaluator(TriggerId triggerId) => GetOrAddListeners(triggerId).TakeEvaluator();

    /// <summary>
    /// Name the same trigger as in TakeEvaluator, so that the evaluator goes back to the group that
    /// handed it out.
    /// </summary>
    internal void ReturnEvaluator(TriggerId triggerId, KnownRulesEvaluator evaluator) =>
        GetOrAddListeners(triggerId).ReturnEvaluator(evaluator);

    public void RegisterReactiveTemporaryEffect(
        IReactiveTemporaryEffect effect, IBattleEntity owner, TriggerId triggerId, string triggerRule)
    {
        if (effect is null) throw MissingOnReactiveEffect(nameof(effect), triggerId, triggerRule);
        if (owner is null) throw MissingOnReactiveEffect(nameof(owner), triggerId, triggerRule);
        var ofTrigger = GetOrAddListeners(triggerId);
        // One owner may hold an effect once per trigger; the same effect may still be registered
        // under another trigger.
        if (ofTrigger.Find(owner, effect.Id) is not null)
        {
            throw new InvalidOperationException(
                $"Duplicate registration of reactive temporary effect {effect.Id} for {owner.Id} with trigger {triggerId}");
        }
        ofTrigger.Add(new TemporaryTriggerListener(owner, effect, triggerRule));
    }

    /// <summary>
    /// Owner, effect and trigger must match an earlier registration. Unregistering the owner
    /// removes its listeners too, so calling this afterwards throws.
    /// </summary>
    public void UnregisterReactiveTemporaryEffect(TemporaryEffectId effectId, IBattleEntity owner, TriggerId triggerId)
    {
        var ofTrigger = GetOrAddListeners(triggerId);
        if (ofTrigger.Find(owner, effectId) is not { } listener)
        {
            throw new InvalidOperationException(
                $"No registered reactive temporary effect {effectId} was found for {owner} with trigger {triggerId}");
        }
        ofTrigger.Remove(listener);
    }

    OrderedDictionary<SlotId, AbilityCreationReceipt>? Find(IBattleEntity entity)
    {
        entity.ThrowIfNull(nameof(entity));
        return _registeredEntities.TryGetValue(entity, out var abilities)
            ? abilities
            : throw new InvalidOperationException("Entity wasn't registered " + entity);
    }

    void ParseTriggerListeners(IBattleEntity entity, OrderedDictionary<SlotId, AbilityCreationReceipt> abilities)
    {
        foreach (var (slot, receipt) in abilities)
        {
            // Relies on the order of SlotId: slots below Reactive1 never listen, and from there on
            // each is filed under the trigger of its definition. A slot added to the enum must
            // stand on the right side of that border.
            if (slot < SlotId.Reactive1) continue;
            var trigger = receipt.EffectDefinition.TriggerDefinition;
            GetOrAddListeners(trigger.TriggerId).Add(new TriggerListener(
                entity,
                slot,
                receipt,
                trigger.TriggerCondition,
                trigger.ExecuteEvenIfOwnerDead,
                trigger.ReactionPriority));
        }
    }

    ListenersOfTrigger GetOrAddListeners(TriggerId triggerId) => _listeners[TriggerPlaces.Of(triggerId)] ??= new();

    /// <summary>
    /// Fails in three ways: Find throws InvalidOperationException for an unknown entity, while an
    /// entity without abilities and an empty slot both end in KeyNotFoundException.
    /// </summary>
    AbilityCreationReceipt GetReceipt(IBattleEntity entity, SlotId slot) =>
        Find(entity) is { } abilities
            ? abilities[slot]
            : throw new KeyNotFoundException($"{entity} has no abilities, so none in slot {slot}.");

    static ArgumentNullException MissingOnReactiveEffect(string name, TriggerId triggerId, string triggerRule) => new(
        $"Null {name} on ReactiveTemporaryEffect with {nameof(triggerId)}:{triggerId} and {nameof(triggerRule)}:{triggerRule}");

    /// <summary>An entity rebuilt with the same id is the same entity.</summary>
    sealed class BattleEntityComparer : IEqualityComparer<IBattleEntity>
    {
        /// <summary>
        /// The exact type must match as well as the id. The hash uses the id alone, which still
        /// gives equal entities equal hashes, as a dictionary requires.
        /// </summary>
        public bool Equals(IBattleEntity? x, IBattleEntity? y) =>
            ReferenceEquals(x, y)
            || (x is not null && y is not null && x.GetType() == y.GetType() && x.LocalId == y.LocalId);

        /// <summary>Ids end in random characters, so the last few tell them apart.</summary>
        public int GetHashCode(IBattleEntity entity)
        {
            var id = entity.LocalId;
            var hash = 0;
            // An id of 40 characters is read from index 34, one shorter than 6 from its start. For
            // "ab" the hash is 97 * 31 + 98 = 3105.
            for (var i = System.Math.Max(0, id.Length - 6); i < id.Length; i++)
                hash = hash * 31 + id[i];
            return hash;
        }
    }
}
