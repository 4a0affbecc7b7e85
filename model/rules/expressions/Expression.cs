namespace Orlend.Sdk.MissionManagement.Evaluation;

using System.Globalization;

/// <summary>
/// A rule's text, cut into tokens once so that it can be evaluated many times. Letters, digits, '-', '.' and '_' run
/// together into one operand: a subtraction needs blanks around its sign.
/// </summary>
public sealed class Expression
{
    const char Blank = ' ';
    const char Quote = '"';

    EvaluationOrder? _order;

    public string Name { get; }

    public string ExpressionString { get; }

    public Token[] Tokens { get; }

    /// <summary>Found when the rule is first evaluated, which is when mistakes in the order of its tokens are reported.</summary>
    internal EvaluationOrder Order => _order ??= new EvaluationOrder(Tokens);

    public Expression(string name, string expressionString)
        : this(name, expressionString, Tokenize(expressionString))
    {
    }

    /// <summary>The same rule under another name, without cutting its text again.</summary>
    internal Expression(string name, Expression other)
        : this(name, other.ExpressionString, other.Tokens)
    {
    }

    Expression(string name, string expressionString, Token[] tokens)
    {
        Name = name;
        ExpressionString = expressionString;
        Tokens = tokens;
    }

    /// <summary>Collects the variables and methods that the rule reads.</summary>
    public void AddNamesRead(ISet<string> names) => AddNamesRead(Tokens, names);

    public static Token[] Tokenize(string text)
    {
        ArgumentNullException.ThrowIfNull(text);
        var tokens = new List<Token>();
        for (var index = 0; index < text.Length;)
        {
            switch (text[index])
            {
                case Blank:
                    index++;
                    break;
                case Quote:
                    var closingQuote = FindClosingQuote(text, index);
                    tokens.Add(new Literal(text[(index + 1)..closingQuote]));
                    index = closingQuote + 1;
                    break;
                default:
                    var length = MeasurePiece(text, index);
                    tokens.Add(Convert(text, index, length));
                    index += length;
                    break;
            }
        }
        return [.. tokens];
    }

    /// <summary>Reads one piece as an operator, a parenthesis, a literal or a call; whatever is none of them is a variable.</summary>
    public static Token Convert(string text, int index, int length)
    {
        if (length == 2 && Operators.TryParse(text[index], text[index + 1], out var op)) return op;
        if (length == 1)
        {
            if (text[index] == '(') return new SpecialToken(SpecialToken.Type.LeftParenthesis);
            if (text[index] == ')') return new SpecialToken(SpecialToken.Type.RightParenthesis);
            if (Operators.TryParse(text[index], out op)) return op;
        }

        var piece = text.Substring(index, length);
        if (piece.Equals("true", StringComparison.OrdinalIgnoreCase)) return new Literal(true);
        if (piece.Equals("false", StringComparison.OrdinalIgnoreCase)) return new Literal(false);
        if (long.TryParse(piece, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole))
            return new Literal(whole);
        if (TryParseDecimal(piece, out var number)) return new Literal(new FixedPoint(number));
        if (TryParseMethod(piece, out var name, out var parameterExpression))
            return new Method(name, parameterExpression);
        return new Variable(string.Intern(piece)); // the same text as whoever sets the variable has, which is found sooner
    }

    /// <summary>Splits "name(argument)"; a name without an argument is no call.</summary>
    public static bool TryParseMethod(string text, out string name, out string parameterExpression)
    {
        name = "";
        parameterExpression = "";
        var depth = 0;
        for (var index = 0; index < text.Length; index++)
        {
            switch (text[index])
            {
                case Quote:
                    index = FindClosingQuote(text, index);
                    break;
                case '(':
                    if (index == 0 || parameterExpression != "") throw MalformedCall(text);
                    depth++;
                    if (name == "") name = text[..index];
                    break;
                case ')':
                    if (name == "" || parameterExpression != "") throw MalformedCall(text);
                    if (depth == 1) parameterExpression = text[(name.Length + 1)..^1];
                    depth--;
                    break;
            }
        }
        return name != "" && parameterExpression != "" && depth == 0;
    }

    public static bool IsOperandChar(char c) => char.IsAsciiLetterOrDigit(c) || c is '-' or '.' or '_';

    /// <summary>Whether <paramref name="c"/>, followed by <paramref name="n"/>, is a token of its own.</summary>
    public static bool IsSingleCharOperator(char c, char n) => c is '(' or ')' || (c == '!' && n != '=');

    static void AddNamesRead(Token[] tokens, ISet<string> names)
    {
        foreach (var token in tokens)
        {
            if (token is Variable variable) names.Add(variable.Name);
            if (token is Method method)
            {
                names.Add(method.Name);
                AddNamesRead(method.Tokens, names);
            }
        }
    }

    static int MeasurePiece(string text, int start)
    {
        var end = start + 1;
        if (IsOperandChar(text[start]))
        {
            while (end < text.Length && IsOperandChar(text[end]))
                end++;
            if (end < text.Length && text[end] == '(') end = FindEndOfCall(text, end);
        }
        else if (!IsSingleCharOperator(text[start], CharAt(text, end)))
        {
            while (end < text.Length && IsPartOfOperator(text, end))
                end++;
        }
        return end - start;
    }

    static bool IsPartOfOperator(string text, int index) =>
        text[index] is not (Blank or Quote)
        && !IsOperandChar(text[index])
        && !IsSingleCharOperator(text[index], CharAt(text, index + 1));

    static char CharAt(string text, int index) => index < text.Length ? text[index] : Blank;

    /// <summary>A call that is never closed reaches to the end of the text.</summary>
    static int FindEndOfCall(string text, int index)
    {
        var depth = 0;
        for (; index < text.Length; index++)
        {
            if (text[index] == Quote)
                index = FindClosingQuote(text, index);
            else if (text[index] == '(')
                depth++;
            else if (text[index] == ')' && --depth == 0 && CharAt(text, index + 1) != '(')
                return index + 1;
        }
        return index;
    }

    static int FindClosingQuote(string text, int openingQuote)
    {
        var closingQuote = text.IndexOf(Quote, openingQuote + 1);
        if (closingQuote < 0) throw new SyntaxException($"Unterminated string starting at index {openingQuote + 1}");
        return closingQuote;
    }

    static bool TryParseDecimal(string piece, out double number)
    {
        number = 0;
        return piece.AsSpan().IndexOfAnyExcept("-.0123456789") < 0
            && double.TryParse(
                piece,
                NumberStyles.AllowDecimalPoint | NumberStyles.AllowLeadingSign | NumberStyles.AllowTrailingSign,
                CultureInfo.InvariantCulture,
                out number);
    }

    static SyntaxException MalformedCall(string piece) =>
        new("Invalid parentheses for a method in expression " + piece);
}
