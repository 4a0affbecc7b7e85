namespace Orlend.Sdk.Serializers;

/// <summary>A saved member that a game service calls by another name. Both names are read, and only its own is written.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AlsoReadAsAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
