namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>
/// Works out the value of tokens. Operators do not climb by full precedence: each arriving operator applies at most one
/// that waits, so mixed expressions in content need parentheses.
/// </summary>
sealed class ExpressionEvaluation(IExpressionDataProvider provider)
{
    const int MaxRecursionDepth = 100;

    /// <summary>One pair of stacks for each evaluation that runs inside another, kept so that a hit allocates nothing.</summary>
    readonly List<Stacks> stacks = [];
    int evaluationCount;

    public Value Evaluate(Token[] tokens)
    {
        if (evaluationCount == MaxRecursionDepth)
            throw new InvalidOperationException($"Recursion limit of {MaxRecursionDepth} exceeded");
        if (evaluationCount == stacks.Count)
            stacks.Add(new Stacks([], []));

        var current = stacks[evaluationCount++];
        try
        {
            return EvaluateRange(tokens, current.Operands, current.Operators);
        }
        finally
        {
            current.Operands.Clear();
            current.Operators.Clear();
            evaluationCount--;
        }
    }

    /// <summary>Leaves alone what the surrounding ranges have put on the stacks.</summary>
    Value EvaluateRange(ReadOnlySpan<Token> tokens, Stack<Value> operands, Stack<IOperator> operators)
    {
        var operandFloor = operands.Count;
        var operatorFloor = operators.Count;

        for (var i = 0; i < tokens.Length; i++)
        {
            switch (tokens[i])
            {
                case Literal literal:
                    operands.Push(literal.value);
                    break;
                case Variable variable:
                    operands.Push(provider.TryGetVariable(variable.Name, out var value)
                        ? value
                        : throw new UnknownVariableException(variable.ToString()));
                    break;
                case Method method:
                    operands.Push(provider.ApplyMethod(method.Name, EvaluateRange(method.Tokens, operands, operators)));
                    break;
                case SpecialToken { type: SpecialToken.Type.LeftParenthesis }:
                    var closing = FindMatchingParenthesis(tokens, i);
                    operands.Push(EvaluateRange(tokens[(i + 1)..closing], operands, operators));
                    i = closing;
                    break;
                case SpecialToken:
                    throw new SyntaxException("Encountered orphan right parenthesis");
                case IOperator op:
                    if (operators.Count > operatorFloor && operators.Peek().AllowPopWith(op))
                        ApplyTopOperator(operands, operators);
                    operators.Push(op);
                    break;
            }
        }
        while (operators.Count > operatorFloor)
            ApplyTopOperator(operands, operators);

        var result = operands.Pop();
        if (operands.Count > operandFloor)
            throw new SyntaxException("Operand stack not empty");
        return result;
    }

    static void ApplyTopOperator(Stack<Value> operands, Stack<IOperator> operators)
    {
        var op = operators.Pop();
        var right = op.Unary ? new Value((string?)null) : PopOperand(operands);
        var left = PopOperand(operands);
        operands.Push(op.Apply(left, right));
    }

    static Value PopOperand(Stack<Value> operands) =>
        operands.TryPop(out var operand) ? operand : throw new SyntaxException("Operand stack empty");

    static int FindMatchingParenthesis(ReadOnlySpan<Token> tokens, int leftIndex)
    {
        var depth = 1;
        for (var i = leftIndex + 1; i < tokens.Length; i++)
        {
            if (tokens[i] is not SpecialToken parenthesis)
                continue;
            depth += parenthesis.type == SpecialToken.Type.LeftParenthesis ? 1 : -1;
            if (depth == 0)
                return i;
        }
        throw new SyntaxException("Could not find matching parenthesis");
    }

    sealed record Stacks(Stack<Value> Operands, Stack<IOperator> Operators);
}
