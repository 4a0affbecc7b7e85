namespace Orlend.Sdk.ModelFramework;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>
/// Finds models, commands and other types by the full name that saved games and messages carry.
/// The list is made once, on first use, from every assembly that can hold such types.
/// </summary>
public static class SdkTypeResolver
{
    const string OwnAssemblies = "Corvel.";

    static readonly Lazy<Registry> SharedRegistry = new(() => new Registry());
    static readonly ConcurrentDictionary<Type, Type[]> InheritsCache = [];

    public static Assembly[] Assemblies => SharedRegistry.Value.Assemblies;

    /// <summary>Every known type, in the order in which the assemblies list them.</summary>
    public static Type[] Types => SharedRegistry.Value.Types;

    public static Type? Resolve(string typeName) => SharedRegistry.Value.ByName.GetValueOrDefault(typeName);

    /// <summary>The type of this name if it is a <typeparamref name="T"/>; none otherwise.</summary>
    public static Type? Resolve<T>(string typeName, bool ignoreAbstracts) =>
        Resolve(typeName) is { } type && type.IsAssignableTo(typeof(T)) && !(ignoreAbstracts && type.IsAbstract) ? type : null;

    public static bool TryResolve(string typeName, out Type? type) => (type = Resolve(typeName)) is not null;

    public static bool ContainsType(string fullName) => SharedRegistry.Value.ByName.ContainsKey(fullName);

    /// <summary>Every known type that derives from or implements <typeparamref name="T"/>, without that type itself.</summary>
    public static Type[] ResolveInherited<T>() => InheritsCache.GetOrAdd(typeof(T),
        parent => [.. Types.Where(type => type != parent && type.IsAssignableTo(parent))]);

    sealed class Registry
    {
        public Registry()
        {
            var types = new List<Type>();
            var assemblies = new Dictionary<string, Assembly>();
            foreach (var assembly in LoadedAssemblies().Where(CanHoldModels))
            {
                if (assemblies.TryGetValue(assembly.FullName!, out var copy))
                    throw new SdkException(
                        $"AppDomain contains two copies of game assembly ({assembly.FullName}). They were loaded from {copy.Location} and {assembly.Location}");
                assemblies.Add(assembly.FullName!, assembly);
                foreach (var type in TypesOf(assembly).Where(type => !string.IsNullOrEmpty(type.FullName)))
                {
                    ByName.TryAdd(type.FullName!, type);
                    types.Add(type);
                }
            }
            Types = [.. types];
            Assemblies = [.. assemblies.Values];
        }

        public Dictionary<string, Type> ByName { get; } = [];
        public Type[] Types { get; }
        public Assembly[] Assemblies { get; }

        /// <summary>The runtime loads an assembly when it is first needed, so ours are loaded here ahead of time.</summary>
        static IEnumerable<Assembly> LoadedAssemblies()
        {
            var found = new OrderedDictionary<Assembly, byte>();
            var open = new Queue<Assembly>(AppDomain.CurrentDomain.GetAssemblies());
            while (open.TryDequeue(out var assembly))
            {
                if (!found.TryAdd(assembly, 0) || assembly.IsDynamic) continue;
                foreach (var reference in assembly.GetReferencedAssemblies().Where(name => name.Name!.StartsWith(OwnAssemblies)))
                    open.Enqueue(Assembly.Load(reference));
            }
            return found.Keys;
        }

        static bool CanHoldModels(Assembly assembly)
        {
            var framework = typeof(SdkTypeResolver).Assembly;
            if (assembly == framework) return true;
            return !assembly.IsDynamic
                && assembly.GetReferencedAssemblies().Any(reference => reference.FullName == framework.FullName)
                && TypesOf(assembly).Any(type => type.IsAssignableTo(typeof(Model))
                    || type.IsAssignableTo(typeof(ModelCommand)) || type.IsAssignableTo(typeof(SharedCommand)));
        }

        static Type[] TypesOf(Assembly assembly)
        {
            try
            {
                return assembly.GetTypes();
            }
            catch (ReflectionTypeLoadException exception)
            {
                return [.. exception.Types.OfType<Type>()];
            }
        }
    }
}
