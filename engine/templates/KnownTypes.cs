namespace Corvel.Engine;

using System.Reflection;

/// <summary>The classes that templates may name: components and data assets of the registered assemblies.</summary>
public static class KnownTypes
{
    static readonly Lock Gate = new();
    static readonly HashSet<Assembly> Assemblies = [];
    static readonly Dictionary<string, Type> ByName = [];
    static readonly HashSet<string> Shared = [];

    static KnownTypes() => Register(typeof(KnownTypes).Assembly);

    /// <summary>Makes the classes of an assembly known by their short and by their full names.</summary>
    public static void Register(Assembly assembly)
    {
        lock (Gate)
        {
            if (!Assemblies.Add(assembly)) return;
            foreach (var type in assembly.GetTypes())
            {
                if (type.IsAbstract || type.ContainsGenericParameters || !IsTemplateClass(type)) continue;
                ByName[type.FullName!] = type;
                if (!ByName.TryAdd(type.Name, type)) Shared.Add(type.Name);
            }
        }
    }

    /// <exception cref="FormatException">No class has the name, or several have; the message helps to mend it.</exception>
    public static Type Find(string name)
    {
        lock (Gate)
        {
            if (Shared.Contains(name))
                throw new FormatException($"several classes are called {name}: write one of {string.Join(", ", FullNames(name))}");
            return ByName.TryGetValue(name, out var type) ? type : throw new FormatException($"there is no component or data asset called {name}");
        }
    }

    /// <summary>The shortest name under which <see cref="Find"/> gives the class.</summary>
    public static string NameOf(Type type)
    {
        lock (Gate) return Shared.Contains(type.Name) ? type.FullName! : type.Name;
    }

    static bool IsTemplateClass(Type type) =>
        type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(DataAsset)) || SettingKinds.IsGroup(type);

    static IEnumerable<string> FullNames(string name) =>
        ByName.Values.Where(type => type.Name == name).Select(type => type.FullName!).Distinct().Order(StringComparer.Ordinal);
}
