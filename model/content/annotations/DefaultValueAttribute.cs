namespace Orlend.Sdk.ContentManagement.Annotations;

/// <summary>What content tools enter for a new record.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class DefaultValueAttribute : Attribute
{
    public DefaultValueAttribute()
    {
    }

    public DefaultValueAttribute(object? value) => Value = value;

    public object? Value { get; set; }
}
