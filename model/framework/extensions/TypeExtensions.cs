namespace Orlend.Sdk.Extensions;

using System.Reflection;

/// <summary>Looks up attributes on types and members, inherited ones included.</summary>
public static class TypeExtensions
{
    public static T? GetAttribute<T>(this MemberInfo memberInfo) where T : Attribute =>
        memberInfo.GetCustomAttributes<T>(inherit: true).FirstOrDefault();

    public static IEnumerable<T> GetAttributes<T>(this Type type) where T : Attribute => type.GetCustomAttributes<T>(inherit: true);

    public static bool HasAttribute<T>(this MemberInfo info) where T : Attribute => HasAttribute(info, typeof(T));

    public static bool HasAttribute(this MemberInfo info, Type attributeType) => info.IsDefined(attributeType, inherit: true);
}
