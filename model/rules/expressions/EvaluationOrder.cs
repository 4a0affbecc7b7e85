namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>
/// The tokens of a rule as they are worked out: operands first, then what is done with them. Operators do not climb by full
/// precedence: each arriving operator applies at most one that waits, so mixed expressions in content need parentheses.
/// </summary>
sealed class EvaluationOrder
{
    readonly List<Step> _steps = [];
    readonly Stack<OperatorBase> _waiting = [];
    int _operands;

    public EvaluationOrder(Token[] tokens)
    {
        AddRange(tokens);
        Steps = [.. _steps];
    }

    public enum Action
    {
        Push,
        Read,
        Call,
        ApplyToOne,
        ApplyToTwo,
    }

    public Step[] Steps { get; }

    /// <summary>The most operands that wait at one time.</summary>
    public int MaxOperands { get; private set; }

    /// <summary>
    /// Whether the rule begins with the comparison of these two variables, in either order, and can only hold when they are
    /// equal.
    /// </summary>
    public bool BeginsByRequiringEqual(string variable, string other)
    {
        if (Steps is not [{ Action: Action.Read } first, { Action: Action.Read } second, { Operator: Operators.Equal }, .. var rest]
            || (first.Name, second.Name) != (variable, other) && (first.Name, second.Name) != (other, variable))
        {
            return false;
        }

        // Whatever is done with the result of the comparison must be an "and".
        var behindIt = 0;
        foreach (var step in rest)
        {
            if (step.Action is Action.Push or Action.Read)
                behindIt++;
            else if (step.Action == Action.ApplyToTwo && (behindIt > 1 || step.Operator is Operators.And))
                behindIt--;
            else if (behindIt == 0 || step.Action == Action.ApplyToTwo)
                return false;
        }
        return true;
    }

    void AddRange(ReadOnlySpan<Token> tokens)
    {
        var operandFloor = _operands;
        var operatorFloor = _waiting.Count;
        for (var i = 0; i < tokens.Length; i++)
        {
            switch (tokens[i])
            {
                case Literal literal:
                    Add(new Step(Action.Push, Literal: literal.value), taken: 0);
                    break;
                case Variable variable:
                    Add(new Step(Action.Read, variable.Name), taken: 0);
                    break;
                case Method method:
                    AddRange(method.Tokens);
                    Add(new Step(Action.Call, method.Name), taken: 1);
                    break;
                case SpecialToken { type: SpecialToken.Type.LeftParenthesis }:
                    var closing = FindMatchingParenthesis(tokens, i);
                    AddRange(tokens[(i + 1)..closing]);
                    i = closing;
                    break;
                case SpecialToken:
                    throw new SyntaxException("Encountered orphan right parenthesis");
                case OperatorBase arriving:
                    if (_waiting.Count > operatorFloor && _waiting.Peek().AllowPopWith(arriving)) ApplyNewest();
                    _waiting.Push(arriving);
                    break;
            }
        }
        while (_waiting.Count > operatorFloor)
            ApplyNewest();
        if (_operands <= operandFloor) throw new SyntaxException("Operand stack empty");
        if (_operands > operandFloor + 1) throw new SyntaxException("Operand stack not empty");
    }

    void ApplyNewest()
    {
        var newest = _waiting.Pop();
        if (newest.Unary)
            Add(new Step(Action.ApplyToOne, Operator: newest), taken: 1);
        else
            Add(new Step(Action.ApplyToTwo, Operator: newest), taken: 2);
    }

    void Add(Step step, int taken)
    {
        if (_operands < taken) throw new SyntaxException("Operand stack empty");
        _operands += 1 - taken;
        MaxOperands = System.Math.Max(MaxOperands, _operands);
        _steps.Add(step);
    }

    static int FindMatchingParenthesis(ReadOnlySpan<Token> tokens, int leftIndex)
    {
        var depth = 1;
        for (var i = leftIndex + 1; i < tokens.Length; i++)
        {
            if (tokens[i] is not SpecialToken parenthesis) continue;
            depth += parenthesis.type == SpecialToken.Type.LeftParenthesis ? 1 : -1;
            if (depth == 0) return i;
        }
        throw new SyntaxException("Could not find matching parenthesis");
    }

    /// <param name="Name">Of the variable to read or the method to call.</param>
    public readonly record struct Step(Action Action, string Name = "", Value Literal = default, OperatorBase? Operator = null);
}
