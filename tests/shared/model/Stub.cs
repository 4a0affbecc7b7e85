namespace Corvel.Tests;

using System.Reflection;

/// <summary>Answers some members of an interface with fixed values, and everything else with nothing.</summary>
public class Stub : DispatchProxy
{
    readonly Dictionary<string, object?> answers = [];

    public static T Of<T>(params (string Member, object? Value)[] answers) where T : class
    {
        var stub = Create<T, Stub>();
        foreach (var (member, value) in answers)
            ((Stub)(object)stub).answers.Add(member, value);
        return stub;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        var member = method!.IsSpecialName ? method.Name[4..] : method.Name;
        if (answers.TryGetValue(member, out var value)) return value;
        return method.ReturnType.IsValueType && method.ReturnType != typeof(void)
            ? Activator.CreateInstance(method.ReturnType)
            : null;
    }
}
