namespace Orlend.Sdk.DebugMenu;

using System.Reflection;

/// <summary>One method that somebody offers in the menu.</summary>
/// <param name="Instance">None for static methods.</param>
/// <param name="ContentProviderInfo">Gives choices or the reach of a slider, each time a page is built.</param>
/// <param name="InputValidationProviderInfo">Looks at what was filled in before the method is called.</param>
/// <param name="Error">Why the entry cannot be used; it is shown in its place.</param>
public sealed record DebugMenuEntry(
    PostDebugInteractionBehavior PostInteractionBehavior, int Order, string Path, MethodInfo Method, object? Instance, bool IsLabel = false,
    string DebugEntryColorRgb = "", CustomContentProviderInfo? ContentProviderInfo = null, InputValidationProviderInfo? InputValidationProviderInfo = null,
    string Error = "")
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
                    entry = entry with { ContentProviderInfo = new(instance, content) };
                if (Find(method, attribute.InputValidationFunctionName) is { } validation)
                    entry = entry with { InputValidationProviderInfo = new(instance, validation) };
            }
            catch (Exception exception) when (exception is MissingMethodException or InvalidOperationException)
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

    /// <summary>Calls the method. What it throws arrives as it was thrown.</summary>
    public object? Invoke(params object?[] arguments) => Invoke(Method, Instance, arguments);

    internal static object? Invoke(MethodInfo method, object? instance, params object?[] arguments) =>
        method.Invoke(instance, BindingFlags.DoNotWrapExceptions, null, arguments, null);
}
