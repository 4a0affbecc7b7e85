namespace Corvel.Model.Ged;

/// <summary>Names the document that a provider serves and the container into which it is read.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ContentTypeProviderAttribute : Attribute
{
    public ContentTypeProviderAttribute(
        string localPath, string name, string remotePath, Type containerType, bool loadingIsDeferred)
    {
        localPath.ThrowIfNull(nameof(localPath));
        name.ThrowIfNull(nameof(name));
        remotePath.ThrowIfNull(nameof(remotePath));
        containerType.ThrowIfNull(nameof(containerType));
        LocalPath = localPath;
        Name = name;
        RemotePath = remotePath;
        ContainerType = containerType;
        LoadingIsDeferred = loadingIsDeferred;
    }

    public string LocalPath { get; }

    public string Name { get; }

    public string RemotePath { get; }

    public Type ContainerType { get; }

    /// <summary>The document is read on first use, not at the start of the game.</summary>
    public bool LoadingIsDeferred { get; }
}
