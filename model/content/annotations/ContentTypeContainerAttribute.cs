/*
 * Holds the metadata of a container's document, with two ways to fill it. Given only a path, the
 * content type and group stay empty.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

/// <summary>Names the document that a container holds.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ContentTypeContainerAttribute : Attribute, IContentMetadata
{
    public ContentTypeContainerAttribute(string pathTemplate) => PathTemplate = pathTemplate;

    public ContentTypeContainerAttribute(string contentType, string group, bool localizable, string pathTemplate)
        : this(pathTemplate)
    {
        ContentType = contentType;
        Group = group;
        Localizable = localizable;
        JsonPayload = true;
    }

    public string PathTemplate { get; set; }

    public string ContentType { get; set; } = "";

    public string Group { get; set; } = "";

    public bool Localizable { get; set; }

    /// <summary>
    /// Has no setter: true after the constructor with four arguments, false after the one that
    /// takes only a path.
    /// </summary>
    public bool JsonPayload { get; }
}
