namespace Corvel.UI;

/// <summary>Takes its assets from any resource service, and gives each back exactly once. Of several loads under way the last one counts.</summary>
public sealed class LocalResourceLoader<T>(IResourceService service) : IResourceLoader<T> where T : class
{
    string? _path;
    Component? _owner;
    int _latest;

    public T? Resource { get; private set; }

    public async Task Load(Component? owner, string resourcePath)
    {
        var load = ++_latest;
        if (resourcePath == _path) return;
        var loaded = await service.LoadResource<T>(resourcePath, owner, CancellationToken.None);
        if (load != _latest)
        {
            if (loaded is not null) service.ReleaseResource(loaded, owner);
            return;
        }
        Unload();
        (Resource, _owner, _path) = (loaded, owner, resourcePath);
    }

    /// <summary>What is still on its way goes back when it arrives.</summary>
    public void Unload()
    {
        _latest++;
        if (Resource is not null) service.ReleaseResource(Resource, _owner);
        (Resource, _owner, _path) = (null, null, null);
    }

    public void Dispose() => Unload();
}
