namespace Orlend.Sdk.ContentManagement.Annotations;

/// <summary>The member is the address of an art asset.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AddressableAssetAttribute : Attribute
{
    public bool Required { get; set; } = true;
}
