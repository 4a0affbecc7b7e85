namespace Corvel.Assets;

using System.Numerics;

/// <summary>
/// Loads art and object templates by address. Whoever loads something gives it back: by its handle, or by naming the asset
/// and the owner for whom it was loaded.
/// </summary>
public interface IAddressableResourceService
{
    /// <summary>Copies an object template under a parent; none when the path is empty or the wait is cancelled.</summary>
    Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, CancellationToken token);

    /// <param name="worldPositionStays">The position counts in the world, not from the parent.</param>
    Task<SceneObject?> InstantiateAsync(
        string path, SceneObject? parent, Vector3 position, Quaternion rotation, bool worldPositionStays, CancellationToken token);

    Task<LoadedResource<T>> LoadResource<T>(string path, Component? owner, CancellationToken token) where T : class;

    Task<LoadedResource<T>> LoadResource<T>(AssetReference reference, Component? owner, CancellationToken token) where T : class;

    void ReleaseResource<T>(T? resource, Component? owner) where T : class;

    /// <summary>Ends an object that the service has made.</summary>
    void ReleaseResource(SceneObject? instance);
}
