namespace Orlend.Sdk.Extensions;

public static class ReflectionUtils
{
    /// <summary>Whether a type is, derives from or implements any form of a generic type, such as <c>IDictionary&lt;,&gt;</c>.</summary>
    public static bool IsAssignableToGenericType(Type givenType, Type genericType)
    {
        for (var type = givenType; type is not null; type = type.BaseType)
            if (IsForm(type)) return true;
        return givenType.GetInterfaces().Any(IsForm);

        bool IsForm(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == genericType;
    }
}
