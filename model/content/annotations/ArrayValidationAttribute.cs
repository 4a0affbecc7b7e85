/*
 * Checks a list value against item limits and uniqueness, and writes the same rules into the
 * schema for editors. Validate returns the first broken rule as text or null when all hold, while
 * WritePropertyDefinition adds only the rules that differ from their defaults.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Collections;
using System.Reflection;
using Newtonsoft.Json.Linq;

/// <summary>Limits the number of items of a list, and may ask that no two are equal.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ArrayValidationAttribute : Attribute, IContentValidator, IJsonSchemaPropertyWriter
{
    public int MinItems { get; set; }

    public int MaxItems { get; set; } = int.MaxValue;

    public bool UniqueItems { get; set; }

    public string? Validate(object? value)
    {
        if (value is null) return "Value is null";
        if (value is not IEnumerable sequence) return "Array value required";

        // Copying first means that a lazy sequence is run only once, though its items are counted
        // and compared below.
        var items = sequence.Cast<object?>().ToList();
        if (items.Count < MinItems) return $"Array must have at least {MinItems} items";
        if (items.Count > MaxItems) return $"Array must have at most {MaxItems} items";
        // Distinct uses the items' own equality: 1, 2, 2 leaves two of three items and fails.
        if (UniqueItems && items.Distinct().Count() != items.Count) return "Array must have unique items";
        return null;
    }

    public void WritePropertyDefinition(JObject propertyObject, MemberInfo memberInfo)
    {
        if (MinItems != 0) propertyObject["minItems"] = MinItems;
        if (MaxItems != int.MaxValue) propertyObject["maxItems"] = MaxItems;
        if (UniqueItems) propertyObject["uniqueItems"] = true;
    }
}
