namespace Orlend.Sdk.DebugMenu;

using System.Reflection;

/// <summary>Knows some entries of the menu. It is asked anew each time the menu opens.</summary>
public interface IDebugMenuItemProvider
{
    List<DebugMenuEntry> GetEntries();
}

/// <summary>Knows some shortcuts that stand beside every page of the menu.</summary>
public interface IDebugMenuQuickAccessItemProvider
{
    List<DebugMenuQuickAccessEntry> GetEntries();
}

/// <summary>Knows some arrangements of the menu.</summary>
public interface IDebugMenuProfileProvider
{
    IEnumerable<DebugMenuProfile> GetEntries();
}

/// <summary>Offers what the methods of one object declare.</summary>
public sealed class ObjectDebugMenuItemProvider(object target) : IDebugMenuItemProvider
{
    public List<DebugMenuEntry> GetEntries() => DebugMenuEntry.Read(GetMethods(target), target);

    /// <summary>For a class, its static methods.</summary>
    internal static MethodInfo[] GetMethods(object target) => target is Type type
        ? type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        : target.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
}

/// <summary>Offers what static methods anywhere in the game declare. They are looked for once.</summary>
public sealed class DefaultDebugMenuItemProvider : IDebugMenuItemProvider
{
    static readonly Lazy<List<DebugMenuEntry>> Entries = new(() =>
    [
        .. AppDomain.CurrentDomain.GetAssemblies()
            .Where(assembly => assembly.GetName().Name!.StartsWith("Corvel.", StringComparison.Ordinal))
            .SelectMany(assembly => assembly.GetTypes())
            .SelectMany(type => DebugMenuEntry.Read(ObjectDebugMenuItemProvider.GetMethods(type), null)),
    ]);

    public List<DebugMenuEntry> GetEntries() => [.. Entries.Value];
}

/// <summary>Offers always the same.</summary>
public sealed class FixedEntries(IReadOnlyList<DebugMenuEntry> entries) : IDebugMenuItemProvider
{
    public List<DebugMenuEntry> GetEntries() => [.. entries];
}

/// <summary>Offers the shortcuts that methods of an object, or static ones of a class, return.</summary>
public sealed class DebugMenuQuickAccessItemProvider(object target) : IDebugMenuQuickAccessItemProvider
{
    public List<DebugMenuQuickAccessEntry> GetEntries() =>
        [.. ObjectDebugMenuItemProvider.GetMethods(target).SelectMany(method => Read(method, target) ?? [])];

    /// <returns>None when the method returns no shortcuts.</returns>
    internal static DebugMenuQuickAccessEntry[]? Read(MethodInfo method, object target) =>
        method.IsDefined(typeof(DebugMenuQuickAccessAttribute)) && method.ReturnType.IsAssignableTo(typeof(DebugMenuQuickAccessEntry[]))
            ? (DebugMenuQuickAccessEntry[]?)DebugMenuEntry.Invoke(method, target is Type ? null : target)
            : null;
}

/// <summary>Offers the profiles in which methods of an object, or static ones of a class, want to stand.</summary>
public sealed class DebugMenuProfileProvider(object target) : IDebugMenuProfileProvider
{
    public IEnumerable<DebugMenuProfile> GetEntries()
    {
        var profiles = new List<DebugMenuProfile>();
        foreach (var method in ObjectDebugMenuItemProvider.GetMethods(target))
        {
            var entry = method.GetCustomAttribute<DebugMenuInputAttribute>(inherit: false);
            if (entry is null && !method.IsDefined(typeof(DebugMenuQuickAccessAttribute))) continue;
            foreach (var place in method.GetCustomAttributes<IncludeInProfileAttribute>(inherit: false))
            {
                var profile = profiles.Find(other => other.ProfileName == place.ProfileName);
                if (profile is null) profiles.Add(profile = new(place.ProfileName));
                if (entry is not null) profile.Include(entry, place.Order);
                if (DebugMenuQuickAccessItemProvider.Read(method, target) is { } shortcuts)
                    profile.ProfileQuickAccessEntries = shortcuts;
            }
        }
        return profiles;
    }
}

/// <summary>A method that gives what a form needs: choices with their texts, or the reach of a slider.</summary>
public sealed class CustomContentProviderInfo
{
    readonly object? _invokerInstance;
    readonly MethodInfo _method;

    /// <exception cref="InvalidOperationException">The method returns neither.</exception>
    public CustomContentProviderInfo(object? invokerInstance, MethodInfo method)
    {
        if (!method.ReturnType.IsAssignableTo(typeof(System.Collections.IDictionary)) && method.ReturnType != typeof(DebugMenuSliderParameters))
            throw new InvalidOperationException(
                $"Creating a CustomContentProviderInfo with data source {method.DeclaringType!.FullName}.{method.Name} returning {method.ReturnType.FullName} is not allowed. "
                + "Acceptable return types are IDictionary<object, string> for DebugMenuDropdown and DebugMenuSliderParameters for DebugMenuSlider");
        (_invokerInstance, _method) = (invokerInstance, method);
    }

    public object? GetContent() => DebugMenuEntry.Invoke(_method, _invokerInstance);
}

/// <summary>A method that gets the values of a form and says, by their places, what is wrong with them.</summary>
public sealed class InputValidationProviderInfo
{
    readonly object? _invokerInstance;
    readonly MethodInfo _method;

    /// <exception cref="InvalidOperationException">The method returns something else.</exception>
    public InputValidationProviderInfo(object? invokerInstance, MethodInfo method)
    {
        if (!method.ReturnType.IsAssignableTo(typeof(IDictionary<int, string>)))
            throw new InvalidOperationException(
                $"Creating an input validation provider with validation source {method.Name} returning {method.ReturnType.FullName} is not allowed. Expecting Dictionary<int, string>");
        (_invokerInstance, _method) = (invokerInstance, method);
    }

    /// <returns>Nothing when all is well.</returns>
    public IDictionary<int, string> Validate(object?[] values) => DebugMenuEntry.Invoke(_method, _invokerInstance, [values]) as IDictionary<int, string>
        ?? throw new InvalidCastException("Validation function returned an invalid type, expecting Dictionary<int, string>");
}
