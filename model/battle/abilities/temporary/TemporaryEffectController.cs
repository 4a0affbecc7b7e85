namespace Corvel.Model.Battle.Ability.TemporaryEffects;

public sealed class TemporaryEffectController : ITemporaryEffectController
{
    readonly IBattleEntity _owner;
    readonly List<ITemporaryEffect> _registeredEffects = [];

    // Every combatant is updated twice a turn and read at every event: these lists are filled anew each time.
    readonly List<ITemporaryEffect> _effectsToUpdateReused = [];
    readonly List<ITemporaryEffect> _onExpiredReusedContainer = [];
    readonly List<IReadOnlyTemporaryEffect> _activeEffectsReused = [];

    public TemporaryEffectController(IBattleEntity owner)
    {
        owner.ThrowIfNull(nameof(owner));
        _owner = owner;
    }

    /// <summary>The kind that came or was taken off last; empty at the start. Running out does not count.</summary>
    public string LastEffectChanged { get; private set; } = "";

    public bool HasEffects => _registeredEffects.Count > 0;

    public bool HasLastEffect => LastEffectChanged.Length > 0;

    public IReadOnlyList<IReadOnlyTemporaryEffect> ActiveEffects
    {
        get
        {
            _activeEffectsReused.Clear();
            foreach (var effect in _registeredEffects)
            {
                if (effect.IsActive) _activeEffectsReused.Add(effect);
            }
            return _activeEffectsReused;
        }
    }

    public void AddEffect(ITemporaryEffect newEffect, IAbilitySystemContext abilitySystemContext)
    {
        newEffect.ThrowIfNull(nameof(newEffect));
        abilitySystemContext.ThrowIfNull(nameof(abilitySystemContext));
        if (Find(newEffect.Id) is { } registered)
        {
            if (ReferenceEquals(registered, newEffect))
            {
                throw new InvalidOperationException(
                    $"The same effect lifetime instance {newEffect.Id} was already registered");
            }
            registered.Merge(newEffect, abilitySystemContext);
            return;
        }
        LastEffectChanged = newEffect.Id.ToString();
        _registeredEffects.Add(newEffect);
        try
        {
            newEffect.OnAdded(abilitySystemContext);
        }
        catch
        {
            // It never began, so nobody could end it.
            _registeredEffects.Remove(newEffect);
            throw;
        }
    }

    public bool AlterEffect(ITemporaryEffectAlteration alteration, IAbilitySystemContext abilitySystemContext)
    {
        alteration.ThrowIfNull(nameof(alteration));
        abilitySystemContext.ThrowIfNull(nameof(abilitySystemContext));
        if (Find(alteration.TemporaryEffectId) is { } effect && effect.Alter(alteration, abilitySystemContext))
        {
            RemoveOnDemand(effect, abilitySystemContext);
            return true;
        }
        LastEffectChanged = alteration.TemporaryEffectId.ToString();
        return false;
    }

    public bool TryRemoveEffect(IAbilitySystemContext abilitySystemContext, TemporaryEffectId tmpEffectId)
    {
        if (Find(tmpEffectId) is not { } effect) return false;
        RemoveOnDemand(effect, abilitySystemContext);
        return true;
    }

    /// <summary>Shuffles the candidates even where nothing is to be removed, so that the draws stay the same.</summary>
    public List<TemporaryEffectId> TryRemoveEffects(
        IAbilitySystemContext abilitySystemContext,
        TemporaryEffectSelectionCriteria selectionCriteria,
        int maxNumberToRemove)
    {
        var candidates = new List<ITemporaryEffect>();
        foreach (var effect in _registeredEffects)
        {
            if (Suits(effect.Id, selectionCriteria)) candidates.Add(effect);
        }
        candidates.Shuffle(abilitySystemContext.EnvironmentContext.Random);

        var removed = new List<TemporaryEffectId>();
        for (var i = 0; i < candidates.Count && i < maxNumberToRemove; i++)
        {
            RemoveOnDemand(candidates[i], abilitySystemContext);
            removed.Add(candidates[i].Id);
        }
        return removed;
    }

    /// <summary>
    /// Lets the effects of the phase tick. Whatever reactions add meanwhile waits for the next pass, and whatever they take
    /// away, or the owner's death, ends here without a second removal.
    /// </summary>
    public void OnUpdate(
        IAbilitySystemContext abilitySystemContext, IReactionSystem reactionSystem, TemporaryEffectsUpdatePhase phase)
    {
        _onExpiredReusedContainer.Clear();
        _effectsToUpdateReused.Clear();
        _effectsToUpdateReused.AddRange(_registeredEffects);
        foreach (var effect in _effectsToUpdateReused)
        {
            if (!_owner.IsAlive) return;
            if (effect.Id.UpdatePhase() != phase || !_registeredEffects.Contains(effect)) continue;
            if (effect.OnUpdate(abilitySystemContext)) _onExpiredReusedContainer.Add(effect);
        }

        foreach (var effect in _onExpiredReusedContainer)
        {
            if (!_owner.IsAlive) return;
            // The end of one effect may have renewed another.
            if (!_registeredEffects.Contains(effect) || effect.IsActive) continue;
            effect.OnRemoved(abilitySystemContext.AnimationQueue, forceRemoved: false);
            _registeredEffects.Remove(effect);
            reactionSystem.AnnounceTemporaryEffect(_owner, _owner, effect.Id, TemporaryEffectStatus.Removed);
        }
    }

    /// <summary>
    /// Goes on where the owner's death left off: thorns react again, and effects that ran out in the pass in which the owner
    /// died are removed, since they have no further tick in them.
    /// </summary>
    internal void Resume(IAbilityAnimationQueue animationQueue, bool listenersAreLost)
    {
        for (var i = 0; i < _registeredEffects.Count; i++)
        {
            if (listenersAreLost && _registeredEffects[i] is ThornsTemporaryEffect thorns) thorns.ListenForDamage();
            if (_registeredEffects[i] is UpdateBasedTemporaryEffect { UpdatesLeft: 0 } spent)
            {
                spent.OnRemoved(animationQueue, forceRemoved: false);
                _registeredEffects.RemoveAt(i--);
            }
        }
    }

    static bool Suits(TemporaryEffectId id, TemporaryEffectSelectionCriteria criteria) => criteria switch
    {
        TemporaryEffectSelectionCriteria.Any => true,
        TemporaryEffectSelectionCriteria.Positive => id.IsPositiveEffect(),
        TemporaryEffectSelectionCriteria.Negative => !id.IsPositiveEffect(),
        _ => throw new ArgumentException($"selectionCriteria {criteria} not recognized"),
    };

    ITemporaryEffect? Find(TemporaryEffectId id)
    {
        foreach (var effect in _registeredEffects)
        {
            if (effect.Id == id) return effect;
        }
        return null;
    }

    /// <summary>Whoever asked for the removal announces it.</summary>
    void RemoveOnDemand(ITemporaryEffect effect, IAbilitySystemContext abilitySystemContext)
    {
        LastEffectChanged = effect.Id.ToString();
        effect.OnRemoved(abilitySystemContext.AnimationQueue, forceRemoved: true);
        _registeredEffects.Remove(effect);
    }
}
