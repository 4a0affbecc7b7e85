namespace Orlend.Sdk.ContentManagement.Annotations;

/// <summary>The member holds a file.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class BinaryFieldAttribute : Attribute;
