namespace Orlend.Sdk.DebugMenu;

using System.Reflection;

/// <summary>One method that somebody offers in the menu.</summary>
/// <param name="Instance">None for static methods.</param>
/// <param name="Content">Gives choices or the reach of a slider, each time a page is built.</param>
/// <param name="Validation">Looks at what was filled in before the method is called.</param>
/// <param name="Error">Why the entry cannot be used; it is shown in its place.</param>
public sealed record DebugMenuEntry(
    PostDebugInteractionBehavior PostInteractionBehavior, int Order, string Path, MethodInfo Method, object? Instance, bool IsLabel = false,
    string DebugEntryColorRgb = "", Func<object?>? Content = null, Func<object?[], Dictionary<int, string>>? Validation = null, string Error = "")
{
    /// <summary>For entries that are not written down as methods.</summary>
    public static DebugMenuEntry Of(int order, string path, Action action, PostDebugInteractionBehavior after = PostDebugInteractionBehavior.CloseMenuCompletely) =>
        new(after, order, path, action.Method, action.Target);

    /// <summary>Those of the given methods that wear an attribute of the menu, in their order.</summary>
    public static List<DebugMenuEntry> Read(IReadOnlyCollection<MethodInfo> methods, object? instance)
    {
        var entries = new List<DebugMenuEntry>();
        foreach (var method in methods)
        {
            if (method.GetCustomAttribute<DebugMenuInputAttribute>(inherit: false) is not { } attribute) continue;
            var entry = new DebugMenuEntry(
                attribute.PostInteractionBehavior, attribute.MenuOrder, attribute.MenuPath, method, instance, attribute.IsLabel, attribute.DebugEntryColorRgb);
            try
            {
                if (Find(method, attribute.ContentProviderFunctionName) is { } content)
                    entry = entry with { Content = () => content.Invoke(instance, BindingFlags.DoNotWrapExceptions, null, null, null) };
                if (Find(method, attribute.InputValidationFunctionName) is { } validation)
                    entry = entry with { Validation = validation.CreateDelegate<Func<object?[], Dictionary<int, string>>>(instance) };
            }
            catch (Exception exception) when (exception is MissingMethodException or ArgumentException)
            {
                entry = entry with { Error = exception.Message };
            }
            entries.Add(entry);
        }
        return entries;

        MethodInfo? Find(MethodInfo method, string name) => name.Length == 0 ? null
            : methods.FirstOrDefault(candidate => candidate.Name == name && candidate.DeclaringType == method.DeclaringType)
                ?? throw new MissingMethodException($"{method.DeclaringType!.Name} has no method {name}");
    }
}

/// <summary>Knows some entries of the menu. It is asked anew each time the menu opens.</summary>
public interface IDebugMenuItemProvider
{
    List<DebugMenuEntry> GetEntries();
}

/// <summary>Offers what the methods of one object declare.</summary>
public sealed class ObjectDebugMenuItemProvider(object target) : IDebugMenuItemProvider
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public List<DebugMenuEntry> GetEntries() => DebugMenuEntry.Read(target.GetType().GetMethods(Own), target);
}

/// <summary>Offers what static methods anywhere in the game declare. They are looked for once.</summary>
public sealed class DefaultDebugMenuItemProvider : IDebugMenuItemProvider
{
    const BindingFlags Own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Lazy<List<DebugMenuEntry>> Entries = new(() =>
    [
        .. AppDomain.CurrentDomain.GetAssemblies()
            .Where(assembly => assembly.GetName().Name!.StartsWith("Corvel.", StringComparison.Ordinal))
            .SelectMany(assembly => assembly.GetTypes())
            .SelectMany(type => DebugMenuEntry.Read(type.GetMethods(Own), null)),
    ]);

    public List<DebugMenuEntry> GetEntries() => [.. Entries.Value];
}

/// <summary>Offers always the same.</summary>
public sealed class FixedEntries(IReadOnlyList<DebugMenuEntry> entries) : IDebugMenuItemProvider
{
    public List<DebugMenuEntry> GetEntries() => [.. entries];
}
