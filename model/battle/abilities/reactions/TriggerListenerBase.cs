namespace Corvel.Model.Battle.Ability;

/// <summary>Something of one entity that answers a trigger when its condition holds.</summary>
public abstract class TriggerListenerBase : ITriggerListener
{
    static readonly string SourceId = AbilityVariables.SourceProperty(nameof(IBattleEntity.LocalId));

    static readonly string SubjectId = AbilityVariables.ReactionSourceProperty(nameof(IBattleEntity.LocalId));

    readonly bool _namesSource;
    Expression? _condition;
    bool? _isOnlyForOwner;

    /// <param name="triggerRule">Null or empty when every event of the trigger is answered.</param>
    protected TriggerListenerBase(IBattleEntity source, string? triggerRule)
    {
        Source = source;
        TriggerRule = triggerRule;
        _namesSource = triggerRule?.Contains(SourceId) ?? false;
    }

    public IBattleEntity Source { get; }

    public string? TriggerRule { get; }

    /// <summary>The rule, read when it is first needed; null when there is none.</summary>
    internal Expression? Condition =>
        _condition ??= string.IsNullOrEmpty(TriggerRule) ? null : BattleRules.Get(TriggerRule);

    /// <summary>Most reactions answer only what happens to their owner, which is known before anything is evaluated.</summary>
    internal bool MayAnswer(IBattleEntity subject) =>
        !(_isOnlyForOwner ??= Condition?.Order.BeginsByRequiringEqual(SourceId, SubjectId) ?? false)
        || subject.LocalId == Source.LocalId;

    public abstract bool ExecuteListener(
        TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, IAbilitySystemContext abilitySystemContext);

    public virtual void ThrowIfInvalid() => Source.ThrowIfNull(nameof(Source));

    /// <summary>All listeners of an event share its evaluator, which therefore learns each time whose condition it is.</summary>
    protected bool ConditionSatisfied(ExpressionEvaluator? evaluator)
    {
        if (Condition is not { } rule) return true;
        evaluator.ThrowIfNull("");
        if (_namesSource) evaluator.SetVariable(SourceId, Source.LocalId);
        return evaluator.EvaluateValue(rule);
    }
}
