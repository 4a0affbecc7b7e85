/*
 * Builds the failure text from the kinds of the operands, not from their values, so the message
 * shows Long or String but no content.
 */
namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>An operator met kinds of value that it cannot combine.</summary>
public sealed class OperandException : Exception
{
    /// <summary>
    /// Serves operators with one operand, such as Not.
    /// </summary>
    public OperandException(string token, string operatorName, Value operand)
        : base($"Invalid operand pair ({operand.Type}) for operator {operatorName} ({token})")
    {
    }

    public OperandException(string token, string operatorName, Value operand1, Value operand2)
        : base($"Invalid operand pair ({operand1.Type} and {operand2.Type}) for operator {operatorName} ({token})")
    {
    }
}
