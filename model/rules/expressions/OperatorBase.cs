namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>What all operators share: their name and the order in which they are applied.</summary>
public abstract class OperatorBase : IOperator
{
    public virtual bool Unary => false;

    public abstract string Token { get; }

    public abstract int Precedence { get; }

    public string Name => Token;

    public abstract Value Apply(Value operand1, Value operand2);

    /// <summary>Equal precedence waits, so operators of one kind group to the right.</summary>
    public bool AllowPopWith(IOperator other) =>
        (Unary || !other.Unary) && other.Precedence > Precedence;

    public override string ToString() => Token;
}
