namespace Corvel.Benchmarks;

using System.Reflection;
using System.Runtime.CompilerServices;

/// <summary>
/// Finds out which method goes on after a wait, and for whose sake: the last of those who wait for it in turn. The runtime keeps that
/// to itself; should it do so in another way one day, only the names are missing.
/// </summary>
static class AwaitedCode
{
    /// <param name="waiting">What goes on, or the task that it waited for.</param>
    public static string Describe(object waiting)
    {
        string first = "", last = "";
        for (var next = waiting; next is not null; next = After(next))
        {
            if (next.GetType() is not { IsGenericType: true } type || type.GetGenericArguments()[^1] is not { DeclaringType: { } owner } method || !method.IsAssignableTo(typeof(IAsyncStateMachine)))
                continue;
            // Nobody waits any more: failures are only written down.
            if (owner == typeof(Corvel.UI.TaskExtensions)) break;
            last = $"{owner.Name}.{method.Name.Split('<', '>')[1]}";
            if (first.Length == 0) first = last;
        }
        return first == last ? first : $"{last} > {first}";
    }

    /// <summary>A method that waits is a task itself. Between two of them lie the ways in which they can wait.</summary>
    static object? After(object next) => next switch
    {
        Delegate code => code.Target,
        List<object?> several => several.FirstOrDefault(),
        Task => Read(typeof(Task), "m_continuationObject", next),
        _ => Read(next.GetType(), "m_action", next) ?? Read(next.GetType(), "m_task", next),
    };

    static object? Read(Type type, string field, object of)
    {
        for (var at = type; at is not null; at = at.BaseType)
            if (at.GetField(field, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is { } found) return found.GetValue(of);
        return null;
    }
}
