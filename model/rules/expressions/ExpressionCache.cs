namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>Cuts each rule text into tokens once; evaluators of the same rules share one cache.</summary>
public sealed class ExpressionCache
{
    readonly Dictionary<string, Expression> _expressionCache = [];

    public Expression Get(string stringExpression)
    {
        if (!_expressionCache.TryGetValue(stringExpression, out var expression))
        {
            expression = new Expression(stringExpression, stringExpression);
            _expressionCache.Add(stringExpression, expression);
        }
        return expression;
    }

    /// <summary>The same text may stand under many names: they share its tokens.</summary>
    public Expression Get(string name, string stringExpression)
    {
        var expression = Get(stringExpression);
        return name == expression.Name ? expression : new Expression(name, expression);
    }
}
