namespace Corvel.Tests;

using System.Reflection;

/// <summary>An animation queue that keeps everything the battle reports.</summary>
public class QueueRecorder : DispatchProxy
{
    readonly List<object?[]> entries = [];

    public static IAbilityAnimationQueue Create() => Create<IAbilityAnimationQueue, QueueRecorder>();

    /// <summary>The reports of one kind, in order.</summary>
    public static IEnumerable<T> Entries<T>(IAbilityAnimationQueue queue) =>
        ((QueueRecorder)(object)queue).entries.SelectMany(entry => entry).OfType<T>();

    /// <summary>What each report was about, in order.</summary>
    public static IEnumerable<string> Kinds(IAbilityAnimationQueue queue) =>
        ((QueueRecorder)(object)queue).entries.Select(entry => entry[0]!.GetType().Name);

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        if (method!.IsSpecialName) return entries.Count;
        if (method.Name == nameof(IAbilityAnimationQueue.RemoveLast))
            entries.RemoveAt(entries.Count - 1);
        else
            entries.Add(arguments!);
        return null;
    }
}
