namespace Corvel.UI;

using System.Diagnostics.CodeAnalysis;

/// <summary>
/// Finds the types that templates name: view models, client commands and the sources of their values. The short name is
/// enough while only one type has it.
/// </summary>
public static class ViewBindingTypeResolver
{
    static readonly NamedTypes ViewModels, ClientCommands, CommandDataValueProviders;

    static ViewBindingTypeResolver()
    {
        var types = FindGameTypes();
        ViewModels = new(types.Where(type => Is(type, typeof(IViewModel))));
        ClientCommands = new(types.Where(type => !type.IsAbstract && Is(type, typeof(IClientCommand))));
        CommandDataValueProviders = new(types.Where(type => !type.IsAbstract && Is(type, typeof(ICommandDataValueProvider))));
    }

    /// <summary>In ascending order, for tools that offer a choice.</summary>
    public static IReadOnlyList<string> ClientCommandTypeNames => ClientCommands.FullNames;

    public static IReadOnlyList<string> ViewModelTypeNames => ViewModels.FullNames;

    public static bool TryGetViewModelType(string? fullName, [NotNullWhen(true)] out Type? type) => ViewModels.TryGet(fullName, out type);

    public static bool TryGetClientCommandType(string? fullName, [NotNullWhen(true)] out Type? type) => ClientCommands.TryGet(fullName, out type);

    public static bool TryGetCommandDataValueProviderType(string? fullName, [NotNullWhen(true)] out Type? type) =>
        CommandDataValueProviders.TryGet(fullName, out type);

    static bool Is(Type type, Type contract) => type != contract && type.IsAssignableTo(contract);

    /// <summary>All types of the assemblies that know what a view model is. One that is still being built cannot list them.</summary>
    static List<Type> FindGameTypes()
    {
        var model = typeof(IViewModel).Assembly;
        var modelName = model.GetName().Name;
        return [.. AppDomain.CurrentDomain.GetAssemblies()
            .Where(assembly => !assembly.IsDynamic && (assembly == model || assembly.GetReferencedAssemblies().Any(used => used.Name == modelName)))
            .SelectMany(assembly => assembly.GetTypes())];
    }

    sealed class NamedTypes
    {
        readonly Dictionary<string, Type> _byFullName = [];

        /// <summary>Holds no type for a name that several have.</summary>
        readonly Dictionary<string, Type?> _byShortName = [];

        public NamedTypes(IEnumerable<Type> types)
        {
            foreach (var type in types)
                if (_byFullName.TryAdd(type.FullName!, type) && !_byShortName.TryAdd(type.Name, type))
                    _byShortName[type.Name] = null;
            FullNames = [.. _byFullName.Keys.Order(StringComparer.Ordinal)];
        }

        public IReadOnlyList<string> FullNames { get; }

        public bool TryGet(string? name, [NotNullWhen(true)] out Type? type)
        {
            type = null;
            return !string.IsNullOrEmpty(name) && (_byFullName.TryGetValue(name, out type) || _byShortName.TryGetValue(name, out type)) && type is not null;
        }
    }
}
