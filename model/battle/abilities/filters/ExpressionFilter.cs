namespace Corvel.Model.Battle.Ability.Selector.Filter;

/// <summary>
/// Keeps the targets for which a rule of the content holds. The rule reads its values from the target itself: a draw
/// looks at many targets, and most rules name one or two values of each.
/// </summary>
public abstract class ExpressionFilter<T> : ITargetFilter<T>, IExpressionDataProvider
{
    static readonly ExpressionDataProvider Constants = new ExpressionDataProvider().AddEnum<FactionColor>();

    readonly Expression _expression;
    readonly ExpressionEvaluation _evaluation;
    T? _target;

    protected ExpressionFilter(string expression)
    {
        expression.ThrowIfNullOrEmpty("");
        _expression = BattleRules.Get(expression);
        _evaluation = new ExpressionEvaluation(this);
    }

    public IEnumerable<T> FilterTargets(IEnumerable<T> allTargets)
    {
        allTargets.ThrowIfNull(nameof(allTargets));
        var kept = new List<T>();
        foreach (var candidate in allTargets)
        {
            _target = candidate;
            if (_evaluation.Evaluate(_expression)) kept.Add(candidate);
        }
        return kept;
    }

    public bool IsTargetOverriden(string entityLocalId) => false;

    bool IExpressionDataProvider.TryGetVariable(string name, out Value value) =>
        TryGetVariable(_target!, name, out value) || Constants.TryGetVariable(name, out value);

    Value IExpressionDataProvider.ApplyMethod(string name, Value parameterValue) => ApplyMethod(_target!, name, parameterValue);

    protected abstract bool TryGetVariable(T target, string name, out Value value);

    protected virtual Value ApplyMethod(T target, string name, Value parameterValue) => throw new UnknownMethodException(name);
}
