/*
 * Demands a non-empty string and lists the member as required in the schema of the whole record,
 * not in its own property.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Reflection;
using Newtonsoft.Json.Linq;

/// <summary>The text must not be empty.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class RequiredAttribute : Attribute, IContentValidator, IJsonSchemaWriter
{
    /// <summary>
    /// Null matches neither string pattern and falls to the last arm.
    /// </summary>
    public string? Validate(object? value) => value switch
    {
        string { Length: > 0 } => null,
        string => "Value is null or empty",
        _ => "String value required",
    };

    public void WriteDefinition(JObject schemaObject, Type contentType, MemberInfo memberInfo)
    {
        // Creates the array when the schema has none yet; otherwise names from earlier members are
        // kept.
        if (schemaObject["required"] is not JArray required) schemaObject["required"] = required = [];
        required.Add(memberInfo.Name);
    }
}
