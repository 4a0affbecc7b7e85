/*
 * Finds which annotations a property or field still needs. A lookup from member type to required
 * annotations is built once by reflection, from the classes of this assembly that carry
 * RequiredForTypesAttribute. Validate reads it for the type of one member and returns one record
 * per absent annotation.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Reflection;

/// <summary>Finds members of content types that lack an annotation which their type calls for.</summary>
public static class RequiredAttributeValidator
{
    /// <summary>
    /// The scan waits for the first Validate with a typed member and is then kept. An annotation
    /// that names two types appears under both.
    /// </summary>
    static readonly Lazy<ILookup<Type, Type>> RequiredAttributes = new(() =>
        typeof(RequiredAttributeValidator).Assembly.GetTypes()
            .SelectMany(
                annotation => annotation.GetCustomAttribute<RequiredForTypesAttribute>()?.Types ?? [],
                (annotation, memberType) => (annotation, memberType))
            .ToLookup(pair => pair.memberType, pair => pair.annotation));

    public static List<MissingRequiredAttributeInfo> Validate(MemberInfo member)
    {
        var memberType = MissingRequiredAttributeInfo.TypeOf(member);
        if (memberType is null) return [];
        // The match is by exact type, so long? does not find entries for long. A type without
        // entries yields an empty sequence, not an exception.
        return RequiredAttributes.Value[memberType]
            .Where(annotation => !Attribute.IsDefined(member, annotation, inherit: true))
            .Select(annotation => new MissingRequiredAttributeInfo(member, annotation))
            .ToList();
    }
}

/// <summary>An annotation that a member should carry.</summary>
public sealed class MissingRequiredAttributeInfo(MemberInfo member, Type attributeType)
{
    public MemberInfo Member { get; } = member;

    public Type AttributeType { get; } = attributeType;

    public Type? MemberType { get; } = TypeOf(member);

    internal static Type? TypeOf(MemberInfo member) => member switch
    {
        PropertyInfo property => property.PropertyType,
        FieldInfo field => field.FieldType,
        _ => null,
    };
}
