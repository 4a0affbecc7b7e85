/*
 * Remembers which parenthesis was read as an enum value, from which Name and ToString derive the
 * character.
 */
namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>A parenthesis that groups.</summary>
public readonly struct SpecialToken(SpecialToken.Type type) : Token
{
    public enum Type
    {
        /// <summary>
        /// Zero, so default(SpecialToken) is a left parenthesis too.
        /// </summary>
        LeftParenthesis = 0,
        RightParenthesis = 1,
    }

    public readonly Type type = type;

    public string Name => type switch
    {
        Type.LeftParenthesis => "(",
        Type.RightParenthesis => ")",
        _ => "",
    };

    public override string ToString() => Name;
}
