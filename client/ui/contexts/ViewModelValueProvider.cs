namespace Corvel.UI;

using System.Collections.Concurrent;
using System.ComponentModel;
using System.Reflection;

/// <summary>Reads public fields, properties and operations of any object, in this order of preference.</summary>
public sealed class ViewModelValueProvider : IViewModelValueProvider
{
    const BindingFlags Open = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>One field or property, or all operations that share a name.</summary>
    static readonly ConcurrentDictionary<(Type Type, string Name), MemberInfo[]> Members = new();

    public bool TryGetViewModelValue(
        object? sourceObject, string path, object? parameter, bool checkRepeatInterval,
        out object? value, out float repeatInterval, out INotifyPropertyChanged? container)
    {
        (value, repeatInterval, container) = (null, float.MinValue, null);
        if (sourceObject is null) return false;

        var current = sourceObject;
        MemberInfo? member = null;
        if (path.Length > 0)
        {
            foreach (var name in path.Split('.'))
            {
                if (current is null) return false;
                container = current as INotifyPropertyChanged;
                member = Choose(FindMembers(current.GetType(), name), parameter);
                if (member is null) return false;
                current = Read(member, current, parameter);
            }
        }
        value = current;
        repeatInterval = checkRepeatInterval ? member?.GetCustomAttribute<BindingUpdateIntervalAttribute>()?.IntervalSeconds ?? 0 : 0;
        return true;
    }

    /// <summary>What a name may mean on a type: its field, else its property, else its operations with at most one argument.</summary>
    internal static MemberInfo[] FindMembers(Type type, string name) => Members.GetOrAdd((type, name), static key =>
    {
        if (key.Type.GetField(key.Name, Open) is { } field) return [field];
        foreach (var property in key.Type.GetProperties(Open))
            if (property.Name == key.Name && property.GetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                return [property];
        return [.. key.Type.GetMethods(Open).Where(method =>
            method.Name == key.Name && method.GetParameters().Length <= 1 && !method.ContainsGenericParameters && method.ReturnType != typeof(void))];
    });

    /// <summary>Of several operations the last one that takes the parameter wins, else the one that takes nothing.</summary>
    static MemberInfo? Choose(MemberInfo[] members, object? parameter)
    {
        MemberInfo? chosen = null;
        foreach (var member in members)
        {
            if (member is not MethodInfo method) return member;
            if (method.GetParameters() is [var argument])
            {
                if (parameter is null || argument.ParameterType.IsInstanceOfType(parameter)) chosen = method;
            }
            else chosen ??= method;
        }
        return chosen;
    }

    static object? Read(MemberInfo member, object holder, object? parameter) => member switch
    {
        FieldInfo field => field.GetValue(holder),
        PropertyInfo property => property.GetValue(holder, BindingFlags.DoNotWrapExceptions, null, null, null),
        MethodInfo method => method.Invoke(holder, BindingFlags.DoNotWrapExceptions, null, method.GetParameters().Length == 0 ? null : [parameter], null),
        _ => throw new ArgumentException(member.Name),
    };
}
