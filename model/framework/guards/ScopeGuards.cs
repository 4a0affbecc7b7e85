namespace Corvel.Model;

public static partial class CommonModelExtensions
{
    const string Openings = "([{";
    const string Closings = ")]}";

    /// <summary>Refuses a text whose brackets do not pair up, with a caret under the place where one is missing.</summary>
    public static void ThrowIfScopesMismatch(this string text, string? paramName)
    {
        var open = new Stack<char>();
        for (var position = 0; position < text.Length; position++)
        {
            var character = text[position];
            if (Openings.Contains(character))
                open.Push(character);
            else if (Closings.Contains(character) && (!open.TryPop(out var opening) || opening != Partner(character)))
                throw MismatchedScope(character, position);
        }
        if (open.TryPop(out var left)) throw MismatchedScope(left, text.Length);

        ArgumentException MismatchedScope(char character, int position) => new(string.Join(Environment.NewLine,
            $"Parameter {paramName} has a mismatched scope. A '{Partner(character)}' char is missing somewhere.",
            "",
            text,
            new string(' ', position) + "^"));
    }

    static char Partner(char bracket)
    {
        var closing = Closings.IndexOf(bracket);
        return closing >= 0 ? Openings[closing] : Closings[Openings.IndexOf(bracket)];
    }
}
