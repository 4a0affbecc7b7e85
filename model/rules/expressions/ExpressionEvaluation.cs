namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>Works out the value of rules.</summary>
sealed class ExpressionEvaluation(IExpressionDataProvider provider)
{
    const int MaxRecursionDepth = 100;

    /// <summary>Kept so that a hit allocates nothing. An evaluation that runs inside another goes on behind its operands.</summary>
    Value[] operands = new Value[8];
    int floor;
    int evaluationCount;

    public Value Evaluate(Expression expression)
    {
        if (evaluationCount == MaxRecursionDepth)
            throw new InvalidOperationException($"Recursion limit of {MaxRecursionDepth} exceeded");
        var order = expression.Order;
        var start = floor;
        floor += order.MaxOperands;
        if (floor > operands.Length)
            Array.Resize(ref operands, floor * 2);
        evaluationCount++;
        try
        {
            return Evaluate(order.Steps, start - 1);
        }
        finally
        {
            evaluationCount--;
            floor = start;
        }
    }

    /// <summary>Looks up the operands at every step: what a variable or a method evaluates may make more room for them.</summary>
    Value Evaluate(EvaluationOrder.Step[] steps, int top)
    {
        foreach (ref readonly var step in steps.AsSpan())
        {
            switch (step.Action)
            {
                case EvaluationOrder.Action.Push:
                    operands[++top] = step.Literal;
                    break;
                case EvaluationOrder.Action.Read:
                    if (!provider.TryGetVariable(step.Name, out var value))
                        throw new UnknownVariableException(new Variable(step.Name).ToString());
                    operands[++top] = value;
                    break;
                case EvaluationOrder.Action.Call:
                    var result = provider.ApplyMethod(step.Name, operands[top]);
                    operands[top] = result;
                    break;
                case EvaluationOrder.Action.Apply when step.Operator!.Unary:
                    operands[top] = step.Operator.Apply(operands[top], default);
                    break;
                case EvaluationOrder.Action.Apply:
                    top--;
                    operands[top] = step.Operator!.Apply(operands[top], operands[top + 1]);
                    break;
            }
        }
        return operands[top];
    }
}
