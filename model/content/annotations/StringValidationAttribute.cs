/*
 * Checks one text against a pattern or a range of lengths, and writes the same limits into the
 * JSON schema of the member. Validate returns null for a good value and otherwise the message to
 * show.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Reflection;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

/// <summary>The pattern that a text must match or, without one, the length that it may have.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StringValidationAttribute : Attribute, IContentValidator, IJsonSchemaPropertyWriter
{
    public StringValidationAttribute()
    {
    }

    public StringValidationAttribute(int minLength, int maxLength)
    {
        MinLength = minLength;
        MaxLength = maxLength;
    }

    public StringValidationAttribute(string regex) => Regex = regex;

    public int MinLength { get; set; }

    public int MaxLength { get; set; } = int.MaxValue;

    public string? Regex { get; set; }

    public string? Validate(object? value)
    {
        if (value is null) return "Value is null";
        if (value is not string text) return "String value required";
        // A pattern replaces the length check. IsMatch accepts a match anywhere in the text, so a
        // pattern needs anchors to bind all of it: \d+ accepts "a1b", ^\d+$ does not.
        if (!string.IsNullOrEmpty(Regex))
            return System.Text.RegularExpressions.Regex.IsMatch(text, Regex, RegexOptions.CultureInvariant)
                ? null
                : "Value does not match regular expression " + Regex;
        // Both bounds are inclusive: with 2 and 5, texts of 2 to 5 UTF-16 units pass.
        if (text.Length < MinLength) return $"Length must be at least {MinLength}";
        if (text.Length > MaxLength) return $"Length must be at most {MaxLength}";
        return null;
    }

    public void WritePropertyDefinition(JObject propertyObject, MemberInfo memberInfo)
    {
        // Limits at their defaults restrict nothing and stay out of the schema.
        if (MinLength != 0) propertyObject["minLength"] = MinLength;
        if (MaxLength != int.MaxValue) propertyObject["maxLength"] = MaxLength;
        if (!string.IsNullOrEmpty(Regex)) propertyObject["pattern"] = Regex;
    }
}
