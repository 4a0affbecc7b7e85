/*
 * Writes the default value of a member into its schema property, and writes nothing when the value
 * is null.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Globalization;
using System.Reflection;
using Newtonsoft.Json.Linq;

/// <summary>What content tools enter for a new record.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class DefaultValueAttribute : Attribute, IJsonSchemaPropertyWriter
{
    public DefaultValueAttribute()
    {
    }

    public DefaultValueAttribute(object? value) => Value = value;

    public object? Value { get; set; }

    public void WritePropertyDefinition(JObject propertyObject, MemberInfo memberInfo)
    {
        // These five types keep their JSON form, so 5 stays a number. Anything else becomes
        // culture-independent text, an enum value its name.
        if (Value is not null)
            propertyObject["default"] = Value is int or long or float or double or bool
                ? new JValue(Value)
                : Convert.ToString(Value, CultureInfo.InvariantCulture);
    }
}
