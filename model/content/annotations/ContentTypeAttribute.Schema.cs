/*
 * Builds the JSON Schema of a content type by reflection. WriteDefinition fills in the head of the
 * schema, then walks the members: DeterminePropertyName decides whether and under what name each
 * one appears, and DescribeProperty writes its type and settings before its annotations add their
 * part. Annotations may write to the property or to the whole schema, so both must already hold
 * the objects that the annotations extend.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Collections;
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>
/// Describes a content type to the editors of its documents as a JSON Schema. Keys that begin with "x-" are our own.
/// Write the type's views after this, since it starts the schema anew.
/// </summary>
public sealed partial class ContentTypeAttribute : IJsonSchemaWriter
{
    const string SchemaIdBase = "urn:brenmoor:content#";

    public void WriteDefinition(JObject schemaObject, Type contentType, MemberInfo memberInfo)
    {
        var properties = new JObject();
        schemaObject["definitions"] = new JObject();
        schemaObject["$schema"] = "http://json-schema.org/draft-07/schema#";
        schemaObject["$id"] = SchemaIdBase + contentType.FullName;
        schemaObject["type"] = "object";
        schemaObject["x-clr-type"] = contentType.FullName;
        schemaObject["x-use-container"] = UseContainer;
        schemaObject["title"] = Title;
        // Created before the members are visited, because RequiredAttribute appends to this array
        // while they are described.
        schemaObject["required"] = new JArray();
        schemaObject["x-generated-with"] = "Orlend.Sdk.ModelFramework";
        schemaObject["settings"] = new JObject { ["group"] = Group, ["pathTemplate"] = PathTemplate };
        schemaObject["properties"] = properties;

        // Non-public members are included since a JsonProperty annotation can bring them into the
        // documents; the name test below drops the rest.
        foreach (var member in contentType.GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (DeterminePropertyName(member) is { } name)
                properties[name] = DescribeProperty(name, member, contentType, schemaObject);
        }
    }

    /// <summary>The name of a member in the documents; none when they leave it out.</summary>
    public static string? DeterminePropertyName(MemberInfo memberInfo)
    {
        // JsonIgnore is tested first, so it wins even over a JsonProperty annotation on the same
        // member.
        if (memberInfo is not (FieldInfo or PropertyInfo) || memberInfo.HasAttribute<JsonIgnoreAttribute>())
            return null;
        // An explicit annotation includes the member whatever its visibility. TagText of
        // SummonEnemyEffectDefinition, for example, appears as SummonTags.
        if (memberInfo.GetAttribute<JsonPropertyAttribute>() is { } annotation)
            return string.IsNullOrEmpty(annotation.PropertyName) ? memberInfo.Name : annotation.PropertyName;
        // Without an annotation, only public fields and properties with a public setter count. An
        // init accessor is a setter too, whereas a get-only property is left out.
        return memberInfo is FieldInfo { IsPublic: true } or PropertyInfo { SetMethod.IsPublic: true } ? memberInfo.Name : null;
    }

    public static Type? DetermineMemberType(MemberInfo memberInfo) => memberInfo switch
    {
        PropertyInfo property => property.PropertyType,
        FieldInfo field => field.FieldType,
        _ => null,
    };

    public static void WriteType(JObject propertyObject, Type memberType)
    {
        // List<int>, for example, becomes type "array" whose "contains" has type "number".
        if (memberType.IsAssignableTo(typeof(IList)))
        {
            var elementType = memberType.IsGenericType ? memberType.GetGenericArguments()[0] : typeof(object);
            propertyObject["type"] = "array";
            propertyObject["x-clr-type"] = memberType.FullName;
            propertyObject["contains"] = new JObject { ["type"] = GetJsonType(elementType), ["x-clr-type"] = elementType.FullName };
            return;
        }
        propertyObject["type"] = GetJsonType(memberType);
        propertyObject["x-clr-type"] = memberType.FullName;
        if (memberType.IsEnum) WriteEnumValues(propertyObject, memberType);
    }

    public static void WriteTypeSettings(JObject settingsObject, Type memberType)
    {
        // Fixed-point members look like plain numbers in the schema, so their number of fraction
        // bits is passed on here.
        if (FixedPointHelper.IsFixedPoint(memberType)) settingsObject["FractionBits"] = FixedPoint.FractionBits;
    }

    public static void WriteEnumValues(JObject propertyObject, Type memberType)
    {
        // Both calls order the constants by their unsigned value, so Zip pairs each value with its
        // own name. Date of MemberPresentationType gives const "1" and title "Date".
        var values = Enum.GetValuesAsUnderlyingType(memberType).Cast<IConvertible>()
            .Zip(Enum.GetNames(memberType), (value, name) => new JObject
            {
                ["const"] = value.ToString(CultureInfo.InvariantCulture),
                ["title"] = name,
            });
        propertyObject["x-clr-enum"] = true;
        propertyObject["oneOf"] = new JArray(values);
    }

    public static string GetJsonType(Type type)
    {
        // A nullable value type is described like the type it wraps, so int? is a "number".
        type = Nullable.GetUnderlyingType(type) ?? type;
        // This must precede the switch, where a struct of our own has type code Object and would
        // come out as "object".
        if (FixedPointHelper.IsFixedPoint(type)) return "number";
        // The type codes from SByte to Decimal are consecutive and cover the integer and
        // floating-point types. An enum reports the code of its underlying type and is thus a
        // "number", while char and DateTime lie outside the range and become "object".
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Boolean => "boolean",
            >= TypeCode.SByte and <= TypeCode.Decimal => "number",
            TypeCode.String => "string",
            _ => "object",
        };
    }

    static JObject DescribeProperty(string name, MemberInfo member, Type contentType, JObject schemaObject)
    {
        // Never null here, since DeterminePropertyName lets only fields and properties through.
        var memberType = DetermineMemberType(member)!;
        var settings = new JObject();
        var property = new JObject { ["$id"] = "#/properties/" + name };
        WriteType(property, memberType);
        WriteTypeSettings(settings, memberType);
        // Attached before the annotations run, because LocalizableAttribute and
        // MemberPresentationAttribute write into this object and would fail if it were missing.
        property["settings"] = settings;
        foreach (var annotation in member.GetCustomAttributes(inherit: false))
        {
            (annotation as IJsonSchemaPropertyWriter)?.WritePropertyDefinition(property, member);
            (annotation as IJsonSchemaWriter)?.WriteDefinition(schemaObject, contentType, member);
        }
        return property;
    }
}
