/*
 * Keeps the name of a call and the text of its argument, and splits that text into tokens during
 * construction, so whatever Tokenize throws comes out of the constructor.
 */
namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>A call with one argument, which is an expression of its own.</summary>
public sealed class Method : Token, IEquatable<Method>
{
    readonly string _parameterExpression;

    public string Name { get; }

    internal Token[] Tokens { get; }

    public Method(string name, string parameterExpression)
    {
        Name = name;
        _parameterExpression = parameterExpression;
        Tokens = Expression.Tokenize(parameterExpression);
    }

    /// <summary>
    /// Compares the argument as raw text, so "a+b" and "a + b" make two different calls.
    /// </summary>
    public bool Equals(Method? other) =>
        other is not null && Name == other.Name && _parameterExpression == other._parameterExpression;

    public override bool Equals(object? obj) => Equals(obj as Method);

    public override int GetHashCode() => HashCode.Combine(Name, _parameterExpression);

    public override string ToString() => $"[{Name}, ({_parameterExpression})]";
}
