namespace Orlend.Sdk.ContentManagement.Annotations;

/// <summary>The member has one value per language.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class LocalizableAttribute : Attribute;
