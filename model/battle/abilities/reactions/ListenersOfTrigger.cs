/*
 * Holds the listeners of one trigger, temporary effects in order of arrival and abilities by
 * falling priority, and lends out an evaluator for each firing. Adding or removing a listener
 * drops the cached order, which is rebuilt when next read. Adding also flags possible new rules,
 * and TakeEvaluator then works out anew which names they read. An evaluator belongs to the
 * NamesRead it was made with, so ReturnEvaluator compares the two.
 */
namespace Corvel.Model.Battle.Ability;

/// <summary>Everything that answers one trigger. Triggers fire far more often than listeners come and go.</summary>
sealed class ListenersOfTrigger
{
    readonly List<TemporaryTriggerListener> _effects = [];
    readonly List<TriggerListener> _abilities = [];

    /// <summary>The conditions of all who ever listened: a new wave mostly brings those of the last one back.</summary>
    readonly HashSet<Expression> _rules = [];

    /// <summary>
    /// Null when out of date. The array is replaced, not altered, so a loop over it keeps its order
    /// while listeners come and go.
    /// </summary>
    ITriggerListener[]? _inOrder;
    NamesRead _namesRead = new();
    KnownRulesEvaluator? _idleEvaluator;
    bool _mayHaveNewRules;

    public ITriggerListener[] InOrder => _inOrder ??= [.. _effects, .. _abilities];

    public bool MayAnswer(IBattleEntity subject)
    {
        foreach (var listener in _effects)
        {
            if (listener.MayAnswer(subject)) return true;
        }
        foreach (var listener in _abilities)
        {
            if (listener.MayAnswer(subject)) return true;
        }
        return false;
    }

    /// <summary>An evaluator for one firing. It comes back afterwards, so that only reactions within reactions make new ones.</summary>
    public KnownRulesEvaluator TakeEvaluator()
    {
        if (_mayHaveNewRules) ReadNewRules();
        var evaluator = _idleEvaluator ?? new KnownRulesEvaluator(_namesRead);
        // Gone while on loan, so a nested firing of the same trigger gets its own evaluator and
        // does not overwrite these variables.
        _idleEvaluator = null;
        return evaluator;
    }

    public void ReturnEvaluator(KnownRulesEvaluator evaluator)
    {
        // One made before the names changed is let go, as it does not know what the newer rules
        // read.
        if (evaluator.NamesRead == _namesRead) _idleEvaluator = evaluator;
    }

    public void Add(TemporaryTriggerListener listener)
    {
        _effects.Add(listener);
        _inOrder = null;
        _mayHaveNewRules = true;
    }

    /// <summary>Before the first listener with a lower priority.</summary>
    public void Add(TriggerListener listener)
    {
        // Equal priorities are passed too, so they stay in order of arrival: a 5 added to 9, 5, 1
        // goes to index 2.
        var index = 0;
        while (index < _abilities.Count && _abilities[index].ReactionPriority >= listener.ReactionPriority)
            index++;
        _abilities.Insert(index, listener);
        _inOrder = null;
        _mayHaveNewRules = true;
    }

    public TemporaryTriggerListener? Find(IBattleEntity owner, TemporaryEffectId effectId)
    {
        foreach (var listener in _effects)
        {
            if (ReferenceEquals(listener.Source, owner) && listener.Effect.Id == effectId) return listener;
        }
        return null;
    }

    public void Remove(TemporaryTriggerListener listener)
    {
        // Its rule stays in _rules, so the same rule coming back needs no new NamesRead.
        _effects.Remove(listener);
        _inOrder = null;
    }

    public void RemoveAllOf(IBattleEntity entity)
    {
        // The single | runs both calls; with || the abilities would stay whenever an effect had
        // been removed.
        if (RemoveAllOf(entity, _effects) | RemoveAllOf(entity, _abilities)) _inOrder = null;
    }

    static bool RemoveAllOf<T>(IBattleEntity entity, List<T> listeners) where T : TriggerListenerBase
    {
        var before = listeners.Count;
        // Backwards, because RemoveAt moves later items down and a forward loop would skip one.
        for (var i = before - 1; i >= 0; i--)
        {
            if (ReferenceEquals(listeners[i].Source, entity)) listeners.RemoveAt(i);
        }
        return listeners.Count < before;
    }

    void ReadNewRules()
    {
        _mayHaveNewRules = false;
        var known = _rules.Count;
        foreach (var listener in _effects)
            AddRule(listener);
        foreach (var listener in _abilities)
            AddRule(listener);
        // The set only grows, so an equal count means no new rule, and the idle evaluator stays
        // usable.
        if (_rules.Count == known) return;
        _namesRead = new NamesRead(_rules);
        _idleEvaluator = null;
    }

    void AddRule(TriggerListenerBase listener)
    {
        if (listener.Condition is { } rule) _rules.Add(rule);
    }
}
