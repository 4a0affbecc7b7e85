namespace Orlend.Sdk.ContentManagement.Annotations;

/// <summary>Where the documents of a container belong and whether they exist once per language.</summary>
public interface IContentMetadata
{
    string PathTemplate { get; }

    string ContentType { get; }

    string Group { get; }

    bool Localizable { get; }
}
