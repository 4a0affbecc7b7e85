namespace Corvel.UI;

using Corvel.Engine;

/// <summary>Takes its assets from any resource service, and gives each back exactly once.</summary>
public sealed class LocalResourceLoader<T>(IResourceService service) : IResourceLoader<T> where T : class
{
    string? _path;
    Component? _owner;

    public T? Resource { get; private set; }

    public async Task Load(Component? owner, string resourcePath)
    {
        if (resourcePath == _path) return;
        var loaded = await service.LoadResource<T>(resourcePath, owner, CancellationToken.None);
        Unload();
        (Resource, _owner, _path) = (loaded, owner, resourcePath);
    }

    public void Unload()
    {
        if (Resource is not null) service.ReleaseResource(Resource, _owner);
        (Resource, _owner, _path) = (null, null, null);
    }

    public void Dispose() => Unload();
}
