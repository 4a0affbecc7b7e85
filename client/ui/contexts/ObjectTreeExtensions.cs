namespace Corvel.UI;

using System.Diagnostics.CodeAnalysis;

/// <summary>Finds components around another one. Lists come from a pool and go back when they have been walked through.</summary>
public static class ObjectTreeExtensions
{
    /// <summary>The names from the root of the scene down to the component's object, such as "/Canvas/Screen/Button".</summary>
    public static string GetFullPathInHierarchy(this Component? component) =>
        component is null ? "" : component.Owner.IsAlive ? component.Owner.Path : $"[Deleted {component.GetType().Name}]";

    /// <summary>The nearest one, on the component's object or above.</summary>
    public static bool TryGetComponentInParent<T>(this Component? component, [NotNullWhen(true)] out T? found) where T : class =>
        (found = component.FindComponentInParent<T>()) is not null;

    public static T? FindComponentInParent<T>(this Component? component) where T : class =>
        component is { Owner.IsAlive: true } ? component.Owner.InParents<T>() : null;

    /// <summary>The first one on the component's object or below, depth first, inactive objects included.</summary>
    public static bool TryGetComponentInChildren<T>(this Component? component, [NotNullWhen(true)] out T? found) where T : class =>
        (found = component.FindComponentInThisOrChild<T>()) is not null;

    public static T? FindComponentInThisOrChild<T>(this Component? component) where T : class =>
        component is { Owner.IsAlive: true } ? component.Owner.InChildren<T>(includeInactive: true) : null;

    /// <summary>All on the component's own object.</summary>
    public static ListPoolEnumerable<T> TryGetComponents<T>(this Component component) where T : class
    {
        var found = ListPoolEnumerable<T>.Get(out var list);
        component.Owner.CollectOwn(list);
        return found;
    }

    /// <summary>All on the component's object and below.</summary>
    public static ListPoolEnumerable<T> TryGetComponentsInChildren<T>(this Component component, bool includeInactive) where T : class
    {
        var found = ListPoolEnumerable<T>.Get(out var list);
        component.Owner.CollectInChildren(list, includeInactive);
        return found;
    }

    public static ListPoolEnumerable<SceneObject> TryGetRootObjects(this Scene scene)
    {
        var found = ListPoolEnumerable<SceneObject>.Get(out var list);
        list.AddRange(scene.Roots);
        return found;
    }

    public static T GetOrAddComponent<T>(this SceneObject owner) where T : Component, new() => owner.GetOrAdd<T>();

    public static T GetOrAddComponent<T>(this Component component) where T : Component, new() => component.Owner.GetOrAdd<T>();

    /// <summary>The widget that a binding works on; a template without it is an error that says where.</summary>
    internal static T GetRequired<T>(this Component component) where T : class => component.Get<T>()
        ?? throw new InvalidOperationException($"{component.GetType().Name} needs a {typeof(T).Name} beside it at {component.GetFullPathInHierarchy()}");
}
