/*
 * Holds the title, group and path template of a content type, which WriteDefinition in the other
 * half of the class copies into the schema. Validate is independent of these values: it runs
 * RequiredAttributeValidator over the public instance members and gathers what it reports.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Reflection;

/// <summary>How content tools list the records of a type.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed partial class ContentTypeAttribute : Attribute
{
    /// <summary>
    /// Containers are the default here; the texts stay null until set by name.
    /// </summary>
    public ContentTypeAttribute() => UseContainer = true;

    public ContentTypeAttribute(string title, string group, string pathTemplate, bool useContainer)
    {
        Title = title;
        Group = group;
        PathTemplate = pathTemplate;
        UseContainer = useContainer;
    }

    public string? Title { get; set; }

    public string? Group { get; set; }

    public string? PathTemplate { get; set; }

    public bool UseContainer { get; set; }

    /// <summary>The annotations that public members of a content type lack.</summary>
    public static IReadOnlyCollection<MissingRequiredAttributeInfo> Validate(Type contentType) =>
        contentType.GetMembers(BindingFlags.Public | BindingFlags.Instance)
            .SelectMany(RequiredAttributeValidator.Validate).ToList();
}
