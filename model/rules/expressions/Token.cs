namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>One piece of a rule's text: an operand, an operator or a parenthesis.</summary>
public interface Token
{
    string Name { get; }
}
