namespace Corvel.UI;

using System.Numerics;

/// <summary>Loads what was installed with the game. Nobody counts who uses it.</summary>
public sealed class LocalResourceService : IResourceService
{
    public Task<T?> LoadResource<T>(string path, Component? owner, CancellationToken token) where T : class
    {
        ArgumentNullException.ThrowIfNull(path);
        return Task.FromResult(path.Length == 0 ? null : Resources.Load<T>(path));
    }

    /// <summary>Without a parent nothing is made.</summary>
    public async Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, CancellationToken token) =>
        parent is null ? null : (await LoadResource<SceneObject>(path, null, token))?.Copy(parent);

    public async Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, Vector3 position, Quaternion rotation, CancellationToken token)
    {
        if ((await LoadResource<SceneObject>(path, null, token))?.Copy(parent) is not { } copy) return null;
        copy.WorldRotation = rotation;
        copy.WorldPosition = position;
        return copy;
    }

    public void ReleaseResource(object resource, Component? owner)
    {
    }

    public IResourceLoader<T> CreateResourceLoader<T>() where T : class => new LocalResourceLoader<T>(this);
}
