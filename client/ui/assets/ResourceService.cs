namespace Corvel.Assets;

using System.Numerics;

/// <summary>Gives screens the assets of the addressable service without their handles.</summary>
public sealed class ResourceService(IAddressableResourceService service) : IResourceService
{
    public async Task<T?> LoadResource<T>(string path, Component? owner, CancellationToken token) where T : class =>
        (await service.LoadResource<T>(path, owner, token)).Asset;

    public Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, CancellationToken token) =>
        service.InstantiateAsync(path, parent, token);

    public Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, Vector3 position, Quaternion rotation, CancellationToken token) =>
        service.InstantiateAsync(path, parent, position, rotation, worldPositionStays: true, token);

    public void ReleaseResource(object resource, Component? owner) => service.ReleaseResource(resource, owner);

    public IResourceLoader<T> CreateResourceLoader<T>() where T : class => new LocalResourceLoader<T>(this);
}
