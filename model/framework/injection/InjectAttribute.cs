namespace Orlend.Sdk.Ioc;

using System.Reflection;

/// <summary>Marks a field, property or method that receives the registered service of its declared type.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute
{
    public InjectAttribute()
    {
    }

    public InjectAttribute(string queryMemberName) => QueryMemberName = queryMemberName;

    public InjectAttribute(bool optional) => Optional = optional;

    public InjectAttribute(string queryMemberName, bool optional) => (QueryMemberName, Optional) = (queryMemberName, optional);

    /// <summary>The member of the target whose value the factory of the service receives.</summary>
    public string QueryMemberName { get; } = "";

    /// <summary>Leaves the member alone when nobody registered its type.</summary>
    public bool Optional { get; }

    public object? GetQueryValue(object target)
    {
        ArgumentNullException.ThrowIfNull(target);
        var type = target.GetType();
        var members = type.GetMember(QueryMemberName, BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy);
        if (members.Length == 0)
            throw new InvalidOperationException($"Unable to find member {QueryMemberName} of {type.FullName}");
        if (members.Length > 1)
            throw new InvalidOperationException($"Member {QueryMemberName} of {type.FullName} is ambiguous between {members.Length} members");
        return members[0] switch
        {
            FieldInfo field => field.GetValue(target),
            PropertyInfo property => property.GetValue(target),
            MethodInfo method when method.GetParameters().Length == 0 => method.Invoke(target, null),
            var other => throw new InvalidOperationException(
                $"Values must be queried from fields, properties or methods with no arguments. Attempted to get member {QueryMemberName} from {type.FullName}, which is a {other.MemberType}."),
        };
    }
}

/// <summary>Marks a field or property whose value is injected together with its owner.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class InjectMembersAttribute : Attribute;

/// <summary>Wants to know when all its marked members have been filled.</summary>
public interface INotifyInjection
{
    void OnDependencyInjectionCompleted();
}
