namespace Corvel.Model.Battle.Ability;

using Corvel.Model.Battle.Ability.TemporaryEffects;
using Corvel.Model.Battle.Entity;
using Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>Everything that answers one trigger. Triggers fire far more often than listeners come and go.</summary>
sealed class ListenersOfTrigger
{
    readonly List<TemporaryTriggerListener> effects = [];
    readonly List<TriggerListener> abilities = [];

    /// <summary>The conditions of all who ever listened: a new wave mostly brings those of the last one back.</summary>
    readonly HashSet<Expression> rules = [];

    ITriggerListener[]? inOrder;
    NamesRead namesRead = new();
    KnownRulesEvaluator? idleEvaluator;
    bool mayHaveNewRules;

    public ITriggerListener[] InOrder => inOrder ??= [.. effects, .. abilities];

    public bool MayAnswer(IBattleEntity subject)
    {
        foreach (var listener in effects)
        {
            if (listener.MayAnswer(subject))
                return true;
        }
        foreach (var listener in abilities)
        {
            if (listener.MayAnswer(subject))
                return true;
        }
        return false;
    }

    /// <summary>An evaluator for one firing. It comes back afterwards, so that only reactions within reactions make new ones.</summary>
    public KnownRulesEvaluator TakeEvaluator()
    {
        if (mayHaveNewRules)
            ReadNewRules();
        var evaluator = idleEvaluator ?? new KnownRulesEvaluator(namesRead);
        idleEvaluator = null;
        return evaluator;
    }

    public void ReturnEvaluator(KnownRulesEvaluator evaluator)
    {
        if (evaluator.NamesRead == namesRead)
            idleEvaluator = evaluator;
    }

    public void Add(TemporaryTriggerListener listener)
    {
        effects.Add(listener);
        inOrder = null;
        mayHaveNewRules = true;
    }

    /// <summary>Before the first listener with a lower priority.</summary>
    public void Add(TriggerListener listener)
    {
        var index = 0;
        while (index < abilities.Count && abilities[index].ReactionPriority >= listener.ReactionPriority)
            index++;
        abilities.Insert(index, listener);
        inOrder = null;
        mayHaveNewRules = true;
    }

    public TemporaryTriggerListener? Find(IBattleEntity owner, TemporaryEffectId effectId)
    {
        foreach (var listener in effects)
        {
            if (ReferenceEquals(listener.Source, owner) && listener.Effect.Id == effectId)
                return listener;
        }
        return null;
    }

    public void Remove(TemporaryTriggerListener listener)
    {
        effects.Remove(listener);
        inOrder = null;
    }

    public void RemoveAllOf(IBattleEntity entity)
    {
        if (RemoveAllOf(entity, effects) | RemoveAllOf(entity, abilities))
            inOrder = null;
    }

    static bool RemoveAllOf<T>(IBattleEntity entity, List<T> listeners) where T : TriggerListenerBase
    {
        var before = listeners.Count;
        for (var i = before - 1; i >= 0; i--)
        {
            if (ReferenceEquals(listeners[i].Source, entity))
                listeners.RemoveAt(i);
        }
        return listeners.Count < before;
    }

    void ReadNewRules()
    {
        mayHaveNewRules = false;
        var known = rules.Count;
        foreach (var listener in effects)
            AddRule(listener);
        foreach (var listener in abilities)
            AddRule(listener);
        if (rules.Count == known)
            return;
        namesRead = new NamesRead(rules);
        idleEvaluator = null;
    }

    void AddRule(TriggerListenerBase listener)
    {
        if (listener.Condition is { } rule)
            rules.Add(rule);
    }
}
