namespace Corvel.Engine;

using System.Reflection;

/// <summary>Calls methods that a template names; they take nothing, or one value that can be written as a text.</summary>
static class NamedCall
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Calls the method, also a private one. False when the component has none of the name.</summary>
    public static bool TryInvoke(Component target, string name, string argument)
    {
        if (Find(target.GetType(), name) is not { } method) return false;
        object[] arguments = method.GetParameters() is [var parameter] ? [ValueTexts.Read(parameter.ParameterType, argument)] : [];
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        return true;
    }

    static MethodInfo? Find(Type type, string name)
    {
        for (var place = type; place is not null && place != typeof(Component); place = place.BaseType)
            foreach (var method in place.GetMethods(Own))
                if (method.Name == name && IsCallable(method)) return method;
        return null;
    }

    static bool IsCallable(MethodInfo method) =>
        method.GetParameters() is [] || method.GetParameters() is [var only] && ValueTexts.IsKnown(only.ParameterType);
}
