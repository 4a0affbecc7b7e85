namespace Corvel.Model.Battle.Ability;

using Corvel.Model.Battle.Ability.TemporaryEffects;
using Corvel.Model.Battle.Entity;
using Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>Everything that answers one trigger. Triggers fire far more often than listeners come and go.</summary>
sealed class ListenersOfTrigger
{
    readonly List<TemporaryTriggerListener> effects = [];
    readonly List<TriggerListener> abilities = [];
    ITriggerListener[]? inOrder;
    NamesRead? namesRead;
    KnownRulesEvaluator? idleEvaluator;

    public ITriggerListener[] InOrder => inOrder ??= [.. effects, .. abilities];

    /// <summary>An evaluator for one firing. It comes back afterwards, so that only reactions within reactions make new ones.</summary>
    public KnownRulesEvaluator TakeEvaluator()
    {
        var evaluator = idleEvaluator ?? new KnownRulesEvaluator(namesRead ??= CollectNamesRead());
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
        Forget();
    }

    /// <summary>Before the first listener with a lower priority.</summary>
    public void Add(TriggerListener listener)
    {
        var index = 0;
        while (index < abilities.Count && abilities[index].ReactionPriority >= listener.ReactionPriority)
            index++;
        abilities.Insert(index, listener);
        Forget();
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
        Forget();
    }

    public void RemoveAllOf(IBattleEntity entity)
    {
        if (RemoveAllOf(entity, effects) | RemoveAllOf(entity, abilities))
            Forget();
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

    void Forget()
    {
        inOrder = null;
        namesRead = null;
        idleEvaluator = null;
    }

    NamesRead CollectNamesRead() => new([.. effects.SelectMany(Rules), .. abilities.SelectMany(Rules)]);

    static IEnumerable<Expression> Rules(TriggerListenerBase listener) =>
        listener.Condition is { } condition ? [condition] : [];
}
