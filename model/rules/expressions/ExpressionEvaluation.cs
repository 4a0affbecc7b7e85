/*
 * Runs the steps of an EvaluationOrder on a small operand stack. The outer Evaluate limits nesting
 * and provides the room; the inner one carries out the steps. Functions behind variables and
 * methods may evaluate further rules through the same instance, which is the nesting that the
 * shared counter measures.
 */
namespace Orlend.Sdk.MissionManagement.Evaluation;

using System.Runtime.CompilerServices;

/// <summary>Works out the value of rules.</summary>
sealed class ExpressionEvaluation(IExpressionDataProvider provider)
{
    const int MaxRecursionDepth = 100;
    const int UsualOperands = 6;

    /// <summary>
    /// Evaluations now in progress, one inside another; a rule that leads back to itself fails at
    /// the 101st level instead of overflowing the stack.
    /// </summary>
    int _evaluationCount;

    public Value Evaluate(Expression expression)
    {
        if (_evaluationCount == MaxRecursionDepth)
            throw new InvalidOperationException($"Recursion limit of {MaxRecursionDepth} exceeded");
        var order = expression.Order;
        var usual = default(Operands);
        _evaluationCount++;
        try
        {
            // A rule needing seven operands at once gets an array on the heap.
            return Evaluate(order.Steps, order.MaxOperands <= UsualOperands ? usual : new Value[order.MaxOperands]);
        }
        finally
        {
            _evaluationCount--;
        }
    }

    /// <summary>
    /// Relies on EvaluationOrder having checked the counts: no step lacks operands and exactly one
    /// value remains, in slot 0.
    /// </summary>
    Value Evaluate(EvaluationOrder.Step[] steps, Span<Value> operands)
    {
        var top = -1;
        foreach (ref readonly var step in steps.AsSpan())
        {
            switch (step.Action)
            {
                case EvaluationOrder.Action.Push:
                    operands[++top] = step.Literal;
                    break;
                case EvaluationOrder.Action.Read:
                    if (!provider.TryGetVariable(step.Name, out operands[++top]))
                        throw new UnknownVariableException(new Variable(step.Name).ToString());
                    break;
                case EvaluationOrder.Action.Call:
                    operands[top] = provider.ApplyMethod(step.Name, operands[top]);
                    break;
                case EvaluationOrder.Action.ApplyToOne:
                    operands[top] = step.Operator!.Apply(operands[top], default);
                    break;
                case EvaluationOrder.Action.ApplyToTwo:
                    // For 5 - 3 the slots hold 5 and 3; stepping down first makes 5 the left
                    // operand and overwrites it with the result.
                    top--;
                    operands[top] = step.Operator!.Apply(operands[top], operands[top + 1]);
                    break;
            }
        }
        return operands[0];
    }

    /// <summary>Room that costs nothing, because hits evaluate rules all the time.</summary>
    [InlineArray(UsualOperands)]
    struct Operands
    {
        /// <summary>
        /// InlineArray repeats this one field UsualOperands times.
        /// </summary>
        Value _first;
    }
}
