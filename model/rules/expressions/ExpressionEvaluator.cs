namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>
/// Evaluates rules against the variables and methods set here. It can also watch named rules: once started, every
/// variable or method that is set evaluates all of them again, so register everything before the start.
/// </summary>
public class ExpressionEvaluator
{
    readonly ExpressionDataProvider _dataProvider = new();
    ExpressionCache? _expressionCache;
    readonly ExpressionEvaluation _expressionEvaluation;
    readonly OrderedDictionary<string, WatchedExpression> _watchedByName = [];
    bool _started;

    public event ExpressionResultChangeDelegate? OnResultChanged;

    public ExpressionEvaluator(ExpressionCache? cache = null)
    {
        _expressionCache = cache;
        _expressionEvaluation = new ExpressionEvaluation(_dataProvider);
        _dataProvider.ProviderChange += _ => EvaluateAllIfStarted();
    }

    public ExpressionEvaluator SetVariable(string name, Value value)
    {
        _dataProvider.SetVariable(name, value);
        return this;
    }

    /// <summary>The function is called whenever a rule reads the variable.</summary>
    public ExpressionEvaluator SetVariable(string name, Func<Value> function)
    {
        _dataProvider.SetVariable(name, function);
        return this;
    }

    public ExpressionEvaluator SetMethod(string name, Func<Value, Value> function)
    {
        _dataProvider.SetMethod(name, function);
        return this;
    }

    public ExpressionEvaluator AddEnum<T>() where T : struct, Enum => AddEnum(typeof(T));

    public ExpressionEvaluator AddEnum(Type enumType)
    {
        _dataProvider.AddEnum(enumType);
        return this;
    }

    public bool TryRemoveVariable(string name) => _dataProvider.TryRemoveVariable(name);

    public bool TryRemoveMethod(string name) => _dataProvider.TryRemoveMethod(name);

    public bool IsVariableDefined(string name) => _dataProvider.IsVariableDefined(name);

    public object? Evaluate(string text) => EvaluateValue(text).ToObject();

    public Value EvaluateValue(string text) => EvaluateValue(Cache.Get(text));

    public Value EvaluateValue(Expression expression) => _expressionEvaluation.Evaluate(expression);

    public ExpressionEvaluator AddExpression(string name, string expressionString) =>
        AddExpression(Cache.Get(name, expressionString));

    /// <summary>Watches the rule under its name, in place of an earlier rule of that name.</summary>
    public ExpressionEvaluator AddExpression(Expression expression)
    {
        _watchedByName[expression.Name] = new WatchedExpression(expression);
        EvaluateAllIfStarted();
        return this;
    }

    public bool TryRemoveExpression(string name) => _watchedByName.Remove(name);

    public bool TryGetExpression(string name, out Expression? expression, out Value lastResult)
    {
        var found = _watchedByName.TryGetValue(name, out var watched);
        expression = watched?.Expression;
        lastResult = watched?.LastResult ?? 0L;
        return found;
    }

    public object? GetResult(string name) => GetResultValue(name).ToObject();

    public Value GetResultValue(string name) =>
        _watchedByName.TryGetValue(name, out var watched)
            ? watched.LastResult
            : throw new InvalidOperationException($"Expression {name} has not been registered");

    /// <summary>Takes the first results without reporting them.</summary>
    public void Start()
    {
        EvaluateAll();
        _started = true;
    }

    /// <summary>Until the scope is disposed, nothing is evaluated or reported; then all changes are, once.</summary>
    public PauseEvaluationScope PauseEvaluation()
    {
        if (!_started) throw new InvalidOperationException("Evaluator is not started");
        _started = false;
        return new PauseEvaluationScope(this);
    }

    /// <summary>Handlers hear of a change before the new result is stored.</summary>
    public void EvaluateAll()
    {
        foreach (var watched in _watchedByName.Values.ToArray())
        {
            var oldResult = watched.LastResult;
            var newResult = EvaluateValue(watched.Expression);
            if (newResult.Equals(oldResult)) continue;
            if (_started) OnResultChanged?.Invoke(watched.Expression.Name, oldResult.ToObject(), newResult.ToObject());
            watched.LastResult = newResult;
        }
    }

    /// <summary>Many evaluators never see a text, only rules that were read before.</summary>
    ExpressionCache Cache => _expressionCache ??= new ExpressionCache();

    void EvaluateAllIfStarted()
    {
        if (_started) EvaluateAll();
    }

    public sealed class PauseEvaluationScope : IDisposable
    {
        readonly ExpressionEvaluator _evaluator;

        internal PauseEvaluationScope(ExpressionEvaluator evaluator) => _evaluator = evaluator;

        public void Dispose()
        {
            _evaluator._started = true;
            _evaluator.EvaluateAll();
        }
    }

    sealed class WatchedExpression(Expression expression)
    {
        public Expression Expression { get; } = expression;

        public Value LastResult { get; set; } = (string?)null;
    }
}
