namespace Corvel.Assets;

using System.Numerics;

/// <summary>Gives screens the assets of the addressable service without their handles, and pictures that the content lists from afar.</summary>
public sealed class ResourceService(IAddressableResourceService service, IocContainer? iocContainer = null) : IResourceService
{
    /// <summary>Missing until the game service has answered.</summary>
    SpriteManager? Pictures => iocContainer?.GetSingleton<SpriteManager>();

    public async Task<T?> LoadResource<T>(string path, Component? owner, CancellationToken token) where T : class =>
        typeof(T) == typeof(Sprite) && Pictures is { } pictures && pictures.TryFind(path, out var url)
            ? await pictures.DownloadAsync(url, token) as T
            : (await service.LoadResource<T>(path, owner, token)).Asset;

    public Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, CancellationToken token) =>
        service.InstantiateAsync(path, parent, token);

    public Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, Vector3 position, Quaternion rotation, CancellationToken token) =>
        service.InstantiateAsync(path, parent, position, rotation, worldPositionStays: true, token);

    /// <summary>Who showed a picture from afar has only borrowed it.</summary>
    public void ReleaseResource(object resource, Component? owner)
    {
        if (resource is not Sprite sprite || Pictures?.IsDownloaded(sprite) != true)
            service.ReleaseResource(resource, owner);
    }

    public IResourceLoader<T> CreateResourceLoader<T>() where T : class => new LocalResourceLoader<T>(this);
}
