namespace Corvel.Engine;

using System.Collections;
using System.Reflection;

/// <summary>Which kinds of value a setting can hold, besides those that are written as one text.</summary>
static class SettingKinds
{
    public static bool IsKnown(Type type) =>
        ValueTexts.IsKnown(type) || IsReference(type) || IsAsset(type) || IsGroup(type) || ItemType(type) is { } item && IsKnown(item);

    /// <summary>An object or a component, also by an interface that components have.</summary>
    public static bool IsReference(Type type) =>
        type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsInterface && !IsAsset(type) && !type.IsAssignableTo(typeof(IEnumerable));

    public static bool IsAsset(Type type) => type.IsAssignableTo(typeof(IAsset));

    public static bool IsGroup(Type type) => type.IsDefined(typeof(SettingGroupAttribute));

    /// <summary>What an array or a list holds; none for anything else.</summary>
    public static Type? ItemType(Type type)
    {
        if (type.IsArray) return type.GetElementType();
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;
    }

    /// <summary>Makes a list or an array of the wanted type.</summary>
    public static IList MakeList(Type type, IReadOnlyList<object?> items)
    {
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, items.Count);
            for (var i = 0; i < items.Count; i++) array.SetValue(items[i], i);
            return array;
        }
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var item in items) list.Add(item);
        return list;
    }
}
