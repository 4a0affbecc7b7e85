namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>An operator of the rule language; a smaller precedence number binds tighter.</summary>
public interface IOperator : Token
{
    bool Unary { get; }

    string Token { get; }

    int Precedence { get; }

    /// <summary>Whether this operator, waiting for its operands, is applied before <paramref name="other"/> joins it.</summary>
    bool AllowPopWith(IOperator other);

    /// <summary>A unary operator looks at the first operand only.</summary>
    Value Apply(Value operand1, Value operand2);
}
