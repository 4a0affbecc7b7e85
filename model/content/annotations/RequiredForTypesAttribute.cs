namespace Orlend.Sdk.ContentManagement.Annotations;

/// <summary>Members of these types must carry the annotation so marked.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RequiredForTypesAttribute(params Type[] types) : Attribute
{
    public IReadOnlyList<Type> Types { get; } = types;
}
