namespace Orlend.Sdk.Ioc;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>
/// Remembers which members of a class carry a marker: the class's own first, then those of its bases; within a class
/// methods, properties, fields, each as declared.
/// </summary>
sealed class AttributeUsageCache<T> where T : Attribute
{
    const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly ConcurrentDictionary<Type, (MemberInfo Member, T Attribute)[]> _membersWithAttribute = [];

    public (MemberInfo Member, T Attribute)[] GetMembersWithAttribute(Type type) => _membersWithAttribute.GetOrAdd(type, Find);

    static (MemberInfo, T)[] Find(Type type)
    {
        var found = new List<(MemberInfo, T)>();
        var overridden = new HashSet<MethodInfo>();
        for (var current = type; current is not null && current != typeof(object); current = current.BaseType)
        {
            // Reflection promises no order; the metadata token follows the declaration.
            foreach (var member in current.GetMembers(Declared).OrderBy(Kind).ThenBy(member => member.MetadataToken))
            {
                if (Kind(member) > 2 || member.GetCustomAttribute<T>(inherit: true) is not { } attribute) continue;
                if (member is MethodInfo method && !overridden.Add(method.GetBaseDefinition())) continue;
                if (member is PropertyInfo { SetMethod: { } setter } && !overridden.Add(setter.GetBaseDefinition()))
                    continue;
                found.Add((member, attribute));
            }
        }
        return [.. found];
    }

    static int Kind(MemberInfo member) => member switch
    {
        MethodInfo => 0,
        PropertyInfo => 1,
        FieldInfo => 2,
        _ => 3,
    };
}
