/*
 * Keeps the abilities of the entities in one battle and drives each run of them, from a direct
 * command or as the answer to a trigger. An entity has to pass through RegisterEntity before
 * ExecuteAbility finds anything to run. ExecuteAbility and UpdateTmpEffects start only while the
 * scope stack is empty; what happens inside them may come back through the trigger methods, which
 * all end in React and open a nested scope. The depth of that shared stack tells React whether it
 * is the outermost operation and stops endless chains. Animations of the whole run gather in
 * AnimationQueue.
 */
namespace Corvel.Model.Battle.Ability;

/// <summary>
/// Builds, executes and triggers the abilities of one battle. Reactions run to their end inside the effect that caused
/// them; only the outermost operation takes the dead off the battlefield.
/// </summary>
public sealed class AbilitySystem : IReadWriteAbilitySystem
{
    /// <summary>More than this is a circle of reactions that cause each other.</summary>
    const int MaxOpenScopes = 100;

    /// <summary>
    /// Indexed by TriggerPlaces.Of, so the places given there must follow the order of
    /// Enum.GetValues.
    /// </summary>
    static readonly string[] ReactionScopes = [.. Enum.GetValues<TriggerId>().Select(trigger => $"Reaction-{trigger}")];

    readonly IAbilityDefinitionProvider _abilityDefinitionProvider;
    readonly IReadWriteEnemyGrid _enemyGrid;
    readonly IReadWriteBattleTeam _battleTeam;
    readonly IAbilityTargetableGemGrid _gemGrid;
    readonly AbilityFactory _abilityFactory;
    readonly AbilityRegistry _abilityRegistry = new();
    /// <summary>
    /// Holds one name for each open operation, so its count is the nesting depth: 0 between
    /// operations, 1 in the outermost one.
    /// </summary>
    readonly ScopeStack _executionStack = new();
    readonly ScopeNames _basicScopes = new(nameof(SlotId.Basic));
    readonly ScopeNames _activatedScopes = new(nameof(SlotId.Activated));
    readonly ScopeNames _updateScopes = new(nameof(UpdateTmpEffects));

    /// <summary>For everything that runs by itself and answers nobody, as long as the situation stays.</summary>
    AbilitySystemContext? _plainContext;

    public AbilitySystem(
        IReadWriteBattleTeam battleTeam,
        IReadWriteEnemyGrid enemyGrid,
        IAbilityTargetableGemGrid gemGrid,
        IDamageEnvironmentProvider damageEnvironmentProvider,
        IBattleConfig battleConfig)
    {
        damageEnvironmentProvider.ThrowIfNull(nameof(damageEnvironmentProvider));
        battleConfig.ThrowIfInvalid();
        _battleTeam = battleTeam;
        _enemyGrid = enemyGrid;
        _gemGrid = gemGrid;
        DamageEnvironmentProvider = damageEnvironmentProvider;
        _abilityDefinitionProvider = battleConfig.AbilityDefinitionProvider;
        AnimationQueue = battleConfig.AbilityAnimationQueue;
        // Stands last because the factory receives this object before the constructor has ended;
        // the properties and fields assigned above are already filled by then.
        _abilityFactory = new AbilityFactory(battleTeam, enemyGrid, gemGrid, battleConfig, this);
    }

    public IAbilityAnimationQueue AnimationQueue { get; }

    public IDamageEnvironmentProvider DamageEnvironmentProvider { get; }

    public IReadOnlyAbilityRegistry AbilityRegistry => _abilityRegistry;

    /// <summary>An ability was built, was executed directly, or reacted.</summary>
    public event EventHandler<AbilityTriggerInfo>? OnAbilityTriggered;

    public IReadOnlyDictionary<SlotId, AbilityEffects>? RegisterEntity(
        IBattleEntity source, SelectionWeights<IBattleEntity>? persistentTargetingWeights)
    {
        source.ThrowIfNull("");
        // Checked before any ability is built, so a refused duplicate raises no event and leaves
        // the registry as it was.
        if (_abilityRegistry.IsEntityRegistered(source))
            throw new ArgumentException("Duplicate registration is not allowed " + source);
        _abilityRegistry.RegisterEntity(source, CreateAbilities(source, persistentTargetingWeights));
        return _abilityRegistry.GetRegisteredReceipt(source);
    }

    /// <summary>
    /// Must not hit an entity whose listener is still waiting in a running reaction:
    /// ExecuteListeners throws when it reaches that listener.
    /// </summary>
    public void UnRegisterEntity(IBattleEntity source) => _abilityRegistry.UnregisterEntity(source);

    /// <summary>
    /// The first target selector of the slot decides which kind of manual selection is expected.
    /// ExecuteAbility does not repeat this check, so it belongs before that call.
    /// </summary>
    public void ThrowIfTargetIsInvalid(IBattleEntity source, SlotId slot, ManualTargetSelection selectedTargets) =>
        selectedTargets.ThrowIfInvalid(
            _abilityRegistry.GetFirstTargetSelector(source, slot).ManualSelectorType(), _enemyGrid, _gemGrid.Grid);

    public void ExecuteAbility(IBattleEntity source, SlotId slot, ManualTargetSelection selectedTargets)
    {
        // A direct execution cannot start from within a reaction or another ability; such a call
        // throws here before anything has changed.
        _executionStack.ThrowIfNotEmpty();
        source.ThrowIfNull("");
        // Relies on the numeric order of SlotId: Reactive1 and all values above it run only
        // through their triggers.
        if (slot >= SlotId.Reactive1)
            throw new InvalidOperationException($"Cannot directly execute an ability in {nameof(slot)} {slot}.");
        if (_abilityRegistry.GetRegisteredAbilities(source) is not { } abilities || !abilities.TryGetValue(slot, out var receipt))
            throw new InvalidOperationException($"Entity {source} has no ability attached for {nameof(slot)} {slot}.");

        var scope = (slot == SlotId.Basic ? _basicScopes : _activatedScopes).Get(source);
        _executionStack.Push(scope);
        try
        {
            // Without manual targets the shared plain context will do; a selection belongs to this
            // one run and needs a context of its own.
            var context = selectedTargets == default ? CreatePlainContext() : CreateContext(selectedTargets, triggerContext: null);
            receipt.Ability.Execute(context);
            // Watchers hear of the run before the reactions to it and before the dead are removed,
            // so an enemy killed by this ability has not been reaped yet.
            OnAbilityTriggered?.Invoke(this, new AbilityTriggerInfo
            {
                Entity = source, Ability = receipt.Ability, AbilitySystemContext = context,
            });
            // Runs while the scope of the ability is still open: React pushes the second scope,
            // sees a count of 2 instead of 1 and leaves the dead to the call below.
            if (slot == SlotId.Activated) TriggerActivatedAbilityExecutedReaction(source);
            RemoveTheDead();
        }
        finally
        {
            // Also reached after an exception; a scope left behind would make ThrowIfNotEmpty
            // refuse every later operation.
            _executionStack.Pop(scope);
        }
    }

    public void UpdateTmpEffects(IBattleEntity entity, TemporaryEffectsUpdatePhase phase)
    {
        _executionStack.ThrowIfNotEmpty();
        entity.ThrowIfNull("");
        entity.ThrowIfDead();
        // An entity without effects needs no scope, yet the dead are still cleared, so both ways
        // out leave the battlefield in the same state.
        if (entity.TemporaryEffectController is not { HasEffects: true } effects)
        {
            RemoveTheDead();
            return;
        }

        var scope = _updateScopes.Get(entity);
        _executionStack.Push(scope);
        try
        {
            // The effects receive this system as well, so reactions they trigger nest inside the
            // update scope and leave the dead to the next line.
            effects.OnUpdate(CreatePlainContext(), this, phase);
            RemoveTheDead();
        }
        finally
        {
            _executionStack.Pop(scope);
        }
    }

    public bool HasListeners(TriggerId triggerId) => _abilityRegistry.GetListeners(triggerId).Length > 0;

    public bool HasListeners(TriggerId triggerId, IBattleEntity subject) => _abilityRegistry.MayAnswer(triggerId, subject);

    /// <summary>
    /// Fill the evaluator, pass it to one trigger call and then let go of it: React gives a
    /// KnownRulesEvaluator back to the registry once the listeners have run.
    /// </summary>
    public ExpressionEvaluator CreateEvaluator(TriggerId triggerId) => _abilityRegistry.TakeEvaluator(triggerId);

    /// <summary>
    /// True when at least one listener reacted. The dead are removed only if no other operation is
    /// open around this one.
    /// </summary>
    public bool TriggerReaction(TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, TriggerContext? context) =>
        React(triggerId, triggerEvaluator, context, removesTheDead: true);

    /// <summary>
    /// Leaves the dead in place even when it is the outermost operation; they wait for a later
    /// operation that removes them.
    /// </summary>
    public bool TriggerReactionMidCascade(TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, TriggerContext? context) =>
        React(triggerId, triggerEvaluator, context, removesTheDead: false);

    public void RegisterReactiveTemporaryEffect(
        IReactiveTemporaryEffect effect, IBattleEntity owner, TriggerId triggerId, string triggerRule) =>
        _abilityRegistry.RegisterReactiveTemporaryEffect(effect, owner, triggerId, triggerRule);

    public void UnregisterReactiveTemporaryEffect(TemporaryEffectId effectId, IBattleEntity owner, TriggerId triggerId) =>
        _abilityRegistry.UnregisterReactiveTemporaryEffect(effectId, owner, triggerId);

    /// <summary>
    /// Null when the provider has no definitions for this id and level; the entity is then
    /// registered with null instead of a dictionary.
    /// </summary>
    OrderedDictionary<SlotId, AbilityCreationReceipt>? CreateAbilities(
        IBattleEntity source, SelectionWeights<IBattleEntity>? persistentTargetingWeights)
    {
        if (_abilityDefinitionProvider.GetAbilitiesForLevel(source.Id, source.Level) is not { } definitions)
            return null;
        var abilities = new OrderedDictionary<SlotId, AbilityCreationReceipt>(definitions.Count);
        foreach (var (slot, definition) in definitions)
        {
            definition.ThrowIfInvalid();
            var ability = _abilityFactory.CreateAbility(
                source, definition.Id, definition.Effects, persistentTargetingWeights);
            var receipt = new AbilityCreationReceipt(definition.Effects, ability);
            // Raised before the entity is in the registry, because RegisterEntity stores the
            // abilities only after this method has returned.
            OnAbilityTriggered?.Invoke(this, new AbilityTriggerInfo { Entity = source, Ability = ability });
            abilities.Add(slot, receipt);
        }
        return abilities;
    }

    void TriggerActivatedAbilityExecutedReaction(IBattleEntity reactionSource)
    {
        const TriggerId trigger = TriggerId.ActivatedAbilityExecuted;
        // Spares filling an evaluator that nobody would read.
        if (!HasListeners(trigger)) return;
        var evaluator = CreateEvaluator(trigger);
        evaluator.SetVariable(reactionSource, AbilityVariables.ReactionSourceFormat);
        AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(
            reactionSource, evaluator, AbilityVariables.ReactionSourceFormat);
        TriggerReaction(trigger, evaluator, new TriggerContext(null, reactionSource));
    }

    bool React(TriggerId triggerId, ExpressionEvaluator? evaluator, TriggerContext? context, bool removesTheDead)
    {
        // Counted before the push, so 100 scopes may be open at once. Under one executed ability
        // 99 reactions can nest (1 + 99 = 100), and the next one throws, even if its trigger has
        // no listeners.
        if (_executionStack.Count >= MaxOpenScopes)
            throw new InvalidOperationException($"{MaxOpenScopes} reactions. Maybe it's a bit too much?");
        var listeners = _abilityRegistry.GetListeners(triggerId);
        if (listeners.Length == 0) return false;

        var instance = LocalIds.NewGuid();
        var scope = ReactionScopes[TriggerPlaces.Of(triggerId)];
        _executionStack.Push(scope);
        try
        {
            AnimationQueue.OpenReactionScope(triggerId, instance);
            // Taken after the scope was opened, so it shows whether anything was queued inside.
            // With 5 here and still 5 at the end, the last entry is dropped and no closing is
            // queued; with 7 the scope is closed normally.
            var countBefore = AnimationQueue.PendingAnimationsCount;
            var hasReacted = ExecuteListeners(listeners, triggerId, evaluator, context);
            // A count of 1 means that only this reaction is open. Removal in a nested one could
            // unregister an entity whose listener still waits in an outer loop. It comes before
            // the closing so that the animation of removed enemies falls inside the scope.
            if (removesTheDead && _executionStack.Count == 1) RemoveTheDead();
            if (!AnimationQueue.RemoveLastIfSameSize(countBefore))
                AnimationQueue.CloseReactionScope(triggerId, instance);
            if (evaluator is KnownRulesEvaluator known) _abilityRegistry.ReturnEvaluator(triggerId, known);
            return hasReacted;
        }
        finally
        {
            _executionStack.Pop(scope);
        }
    }

    /// <summary>
    /// Runs the listeners in array order with one common context; a reaction does not stop those
    /// after it.
    /// </summary>
    bool ExecuteListeners(
        ITriggerListener[] listeners, TriggerId triggerId, ExpressionEvaluator? evaluator, TriggerContext? context)
    {
        var systemContext = context is null ? CreatePlainContext() : CreateContext(default, context);
        var hasReacted = false;
        foreach (var listener in listeners)
        {
            // Asked again before each listener, since the one before it may have caused an entity
            // to be unregistered.
            if (!_abilityRegistry.IsEntityRegistered(listener.Source))
            {
                throw new InvalidOperationException(
                    "Entity was unregistered from the ability system before the full reaction chain was resolved!");
            }
            if (!listener.ExecuteListener(triggerId, evaluator, systemContext)) continue;
            hasReacted = true;
            // Only listeners that really reacted are reported; the class of the listener decides
            // whether Ability or Effect is filled.
            OnAbilityTriggered?.Invoke(this, new AbilityTriggerInfo
            {
                Entity = listener.Source,
                Ability = (listener as TriggerListener)?.CreationReceipt.Ability,
                Effect = (listener as TemporaryTriggerListener)?.Effect,
            });
        }
        return hasReacted;
    }

    /// <summary>Dead enemies leave their board; dead characters stay, but lose their abilities.</summary>
    void RemoveTheDead()
    {
        var removedEnemies = _enemyGrid.ReapCorpses();
        // An entry for zero enemies would change the pending count and keep an otherwise empty
        // reaction scope in the queue.
        if (removedEnemies.Count > 0) AnimationQueue.Enqueue(removedEnemies, autoKilled: false);
        _battleTeam.UnregisterDeadCharacters();
    }

    /// <summary>
    /// Reuses one context until the provider offers another environment object. The comparison is
    /// by reference, so changes inside the same object cause no rebuild.
    /// </summary>
    AbilitySystemContext CreatePlainContext()
    {
        if (_plainContext is null || _plainContext.EnvironmentContext != DamageEnvironmentProvider.Context)
            _plainContext = CreateContext(default, triggerContext: null);
        return _plainContext;
    }

    AbilitySystemContext CreateContext(ManualTargetSelection selectedTargets, TriggerContext? triggerContext) => new(
        AnimationQueue,
        DamageEnvironmentProvider.Context,
        DamageEnvironmentProvider.AbilityFilters,
        _gemGrid,
        selectedTargets,
        triggerContext);

    /// <summary>What the scopes of one operation are called in errors: made once for each entity, because they open so often.</summary>
    sealed class ScopeNames(string operation)
    {
        /// <summary>
        /// Keyed by LocalId, so entities that share an id share the name; entries stay as long as
        /// the system does.
        /// </summary>
        readonly Dictionary<string, string> _names = [];

        public string Get(IBattleEntity entity)
        {
            if (!_names.TryGetValue(entity.LocalId, out var name))
                _names.Add(entity.LocalId, name = $"{operation}-{entity.LocalId}");
            return name;
        }
    }
}
