namespace Corvel.UI;

using System.Numerics;

/// <summary>Loads what a screen shows, by path and on behalf of the component that shows it.</summary>
public interface IResourceService
{
    /// <summary>The asset, or none when the path is empty or leads nowhere.</summary>
    Task<T?> LoadResource<T>(string path, Component? owner, CancellationToken token) where T : class;

    /// <summary>Copies an object template under a parent.</summary>
    Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, CancellationToken token);

    /// <summary>The owner no longer needs the asset.</summary>
    void ReleaseResource(object resource, Component? owner);

    /// <summary>Copies an object template to a place of the world.</summary>
    Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, Vector3 position, Quaternion rotation, CancellationToken token);

    IResourceLoader<T> CreateResourceLoader<T>() where T : class;
}
