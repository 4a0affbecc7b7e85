namespace Orlend.Sdk.ModelFramework;

/// <summary>The content of a session as commands read it.</summary>
public interface IContentManager
{
    T? GetContent<T>(string path);

    bool ReleaseContent(string path);

    IContentRefResolver? ContentRefResolver { get; }
}
