/*
 * Holds one asset of a resource service together with the owner it was loaded for, since Unload
 * must hand back both.
 */
namespace Corvel.UI;

using Corvel.Engine;

/// <summary>Takes its assets from any resource service, and gives each back exactly once.</summary>
public sealed class LocalResourceLoader<T>(IResourceService service) : IResourceLoader<T> where T : class
{
    string? path;
    Component? owner;

    public T? Resource { get; private set; }

    public async Task Load(Component? owner, string resourcePath)
    {
        if (resourcePath == path) return;
        var loaded = await service.LoadResource<T>(resourcePath, owner, CancellationToken.None);
        // Runs only after the new asset has arrived, so a load that throws leaves the earlier
        // asset in place.
        Unload();
        (Resource, this.owner, path) = (loaded, owner, resourcePath);
    }

    public void Unload()
    {
        if (Resource is not null) service.ReleaseResource(Resource, owner);
        (Resource, owner, path) = (null, null, null);
    }

    public void Dispose() => Unload();
}
