namespace Orlend.Sdk.ContentManagement.Annotations;

/// <summary>The member is a moment, in Unix milliseconds.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SerialNumberTimestampAttribute : Attribute;
