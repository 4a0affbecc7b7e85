namespace Orlend.Sdk.ContentManagement.Extensions;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>Lets content tools treat fixed-point values like any other number.</summary>
public static class FixedPointHelper
{
    static readonly ConcurrentDictionary<(Type Value, Type Result), MethodInfo> Conversions = new();

    /// <summary>By name, because tools may hold a copy of the type from another build.</summary>
    public static bool IsFixedPoint(Type type) => type.FullName == typeof(FixedPoint).FullName;

    /// <summary>Applies the explicit conversion that the value's own type declares.</summary>
    public static T ConvertTo<T>(object value) =>
        (T)Conversions.GetOrAdd((value.GetType(), typeof(T)), FindConversion).Invoke(null, [value])!;

    static MethodInfo FindConversion((Type Value, Type Result) pair) =>
        pair.Value.GetMethods(BindingFlags.Public | BindingFlags.Static)
            .FirstOrDefault(method => method.Name == "op_Explicit" && method.ReturnType == pair.Result)
        ?? throw new InvalidOperationException($"No explicit conversion exists from {pair.Value} to {pair.Result}");
}
