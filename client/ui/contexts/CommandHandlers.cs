namespace Corvel.UI;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>Which method of an executor handles which command.</summary>
static class CommandHandlers
{
    const BindingFlags Open = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static;

    static readonly ConcurrentDictionary<(Type Executor, Type Command), MethodInfo?> Found = new();

    public static MethodInfo? Find(Type executorType, Type commandType) => Found.GetOrAdd((executorType, commandType), static pair =>
    {
        var (best, shortest) = ((MethodInfo?)null, int.MaxValue);
        foreach (var method in pair.Executor.GetMethods(Open))
        {
            if (!IsHandler(method, pair.Command)) continue;
            var distance = Distance(pair.Command, method.GetParameters()[0].ParameterType);
            if (distance < shortest) (best, shortest) = (method, distance);
        }
        return best;
    });

    static bool IsHandler(MethodInfo method, Type commandType) =>
        !method.IsSpecialName && !method.ContainsGenericParameters
        && method.DeclaringType != typeof(object) && method.DeclaringType != typeof(Component)
        && method.GetParameters() is [var argument] && argument.ParameterType.IsAssignableFrom(commandType);

    /// <summary>Steps from the command's type up to the argument's. An interface is further away than any class.</summary>
    static int Distance(Type commandType, Type argumentType)
    {
        var steps = 0;
        for (var type = commandType; type is not null && type != argumentType; type = type.BaseType) steps++;
        return steps;
    }
}
