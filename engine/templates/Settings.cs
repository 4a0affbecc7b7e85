namespace Corvel.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>The settings of each class: base class first, then in the order of their declaration.</summary>
static class Settings
{
    const BindingFlags OwnMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, Setting[]> Known = new();

    public static Setting[] Of(Type type) => Known.GetOrAdd(type, static type => [.. FindAll(type)]);

    /// <summary>Finds a setting by its name. In a template its first letter may be small, and an underscore before it is left out.</summary>
    public static Setting? Find(Type type, string name)
    {
        foreach (var setting in Of(type))
            if (setting.Name == name) return setting;
        foreach (var setting in Of(type))
            if (IsMeant(setting.Name.AsSpan().TrimStart('_'), name)) return setting;
        return null;
    }

    static bool IsMeant(ReadOnlySpan<char> declared, ReadOnlySpan<char> written) =>
        char.ToLowerInvariant(declared[0]) == char.ToLowerInvariant(written[0]) && declared[1..].SequenceEqual(written[1..]);

    static IEnumerable<Setting> FindAll(Type type)
    {
        var inherited = type.BaseType is { } parent && parent != typeof(object) && parent != typeof(ValueType) ? Of(parent) : [];
        var own = type.GetMembers(OwnMembers)
            .Where(member => member is FieldInfo or PropertyInfo)
            .OrderBy(member => member.MetadataToken)
            .Where(IsSetting)
            .Select(member => new Setting(member))
            .ToList();
        return [.. inherited.Where(setting => own.All(other => other.Name != setting.Name)), .. own];
    }

    static bool IsSetting(MemberInfo member)
    {
        var marked = member.IsDefined(typeof(SettingAttribute));
        var (writable, open, type) = member switch
        {
            FieldInfo field => (!field.IsInitOnly, field.IsPublic, field.FieldType),
            PropertyInfo property => (property.CanRead && property.CanWrite && property.GetIndexParameters().Length == 0,
                property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true }, property.PropertyType),
            _ => throw new ArgumentException(member.Name),
        };
        if (marked && !(writable && SettingKinds.IsKnown(type)))
            throw new InvalidOperationException($"{member.DeclaringType}.{member.Name} cannot be a setting: templates cannot write a {type.Name} there.");
        // What is public and known only by an interface is a partner at run time, not something that a designer picks.
        return marked || writable && open && !type.IsInterface && SettingKinds.IsKnown(type);
    }
}
