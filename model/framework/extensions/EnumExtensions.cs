namespace Orlend.Sdk.Extensions;

/// <summary>Reads enumerations as designers and players write them.</summary>
public static class EnumExtensions
{
    /// <summary>Takes the exact name of a member or its plain number, and nothing else that <see cref="Enum"/> would.</summary>
    public static bool TryParseMember<TEnum>(string text, out TEnum value) where TEnum : struct, Enum
    {
        value = default;
        return text.All(character => char.IsAsciiLetterOrDigit(character) || character == '_')
            && Enum.TryParse(text, out value)
            && Enum.IsDefined(value);
    }
}
