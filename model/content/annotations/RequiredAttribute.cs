namespace Orlend.Sdk.ContentManagement.Annotations;

/// <summary>The text must not be empty.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class RequiredAttribute : Attribute, IContentValidator
{
    public string? Validate(object? value) => value switch
    {
        string { Length: > 0 } => null,
        string => "Value is null or empty",
        _ => "String value required",
    };
}
