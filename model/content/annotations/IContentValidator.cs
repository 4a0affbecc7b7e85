namespace Orlend.Sdk.ContentManagement.Annotations;

/// <summary>A rule that content tools apply to a single value of a record.</summary>
public interface IContentValidator
{
    /// <summary>Says what is wrong with the value; null when it is valid.</summary>
    string? Validate(object? value);
}
