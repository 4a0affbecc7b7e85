namespace Corvel.Model.Battle.Damage;

/// <summary>
/// A rule of content that overwrites one value while its condition holds. Both texts are evaluated once at the start, so
/// that a mistake in them shows before the battle begins.
/// </summary>
/// <typeparam name="T">Names the values that such a rule can overwrite.</typeparam>
public abstract class ConditionalExpressionFilterBase<T> where T : struct, Enum
{
    readonly Expression? _condition;
    readonly Expression _expression;
    readonly KnownRulesEvaluator _evaluator;

    /// <param name="condition">Empty for a rule that always applies.</param>
    /// <param name="variables">What the texts can read; all start at 0.</param>
    protected ConditionalExpressionFilterBase(
        string condition, T targetField, string expression, string[] variables)
    {
        condition.ThrowIfNull(nameof(condition));
        expression.ThrowIfNull(nameof(expression));
        TargetField = targetField;
        _condition = condition.Length == 0 ? null : BattleRules.Get(condition);
        _expression = BattleRules.Get(expression);
        _evaluator = new(_condition is null ? new NamesRead(_expression) : new NamesRead(_condition, _expression));
        foreach (var i in _evaluator.NamesRead.IndicesIn(variables))
            _evaluator.SetVariable(variables[i], 0);
        Evaluate();
    }

    protected T TargetField { get; }

    /// <summary>Whether the condition held at the last evaluation.</summary>
    protected bool Enabled { get; private set; } = true;

    protected FixedPoint ResultValue { get; private set; }

    /// <summary>Sets those of the variables that the texts read.</summary>
    private protected void Describe<TSubject>(BattleVariable<TSubject>[] variables, string[] names, TSubject subject)
    {
        foreach (var i in _evaluator.NamesRead.IndicesIn(names))
            _evaluator.SetVariable(names[i], variables[i].Read(subject));
    }

    protected void Evaluate()
    {
        if (_condition is not null)
        {
            var holds = _evaluator.EvaluateValue(_condition);
            Enabled = holds.TryAsBool(out var enabled) ? enabled : throw UnexpectedType(holds, "condition");
        }
        var result = _evaluator.EvaluateValue(_expression);
        ResultValue = result.TryAsFixedPoint(out var value) ? value : throw UnexpectedType(result, "expression");
    }

    static InvalidOperationException UnexpectedType(Value result, string evaluated) =>
        new($"Received unexpected type {result.ToObject()?.GetType().Name} from {evaluated} evaluation");
}
