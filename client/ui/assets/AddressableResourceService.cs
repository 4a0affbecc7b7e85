/*
 * Loads assets and instantiates scene objects through the engine, and keeps their handles for a
 * later release. Loaded assets are listed as loans with their owner, instantiated objects in a
 * table keyed by the object. A loan ends through its LoadedResource, or through ReleaseResource
 * with the same asset and owner; CleanUpEverything releases what both collections still hold.
 */
namespace Corvel.Assets;

using System.Numerics;

/// <summary>Remembers what was loaded and made for whom, so that a reload of the game can give everything back.</summary>
public sealed class AddressableResourceService : IAddressableResourceService, IDisposable
{
    /// <summary>The owner is held weakly: a forgotten asset keeps no screen alive.</summary>
    readonly record struct Loan(AssetHandle Handle, WeakReference<Component>? Owner);

    readonly List<Loan> _loans = [];
    readonly Dictionary<SceneObject, AssetHandle<SceneObject>> _instances = [];

    public Task<SceneObject?> InstantiateAsync(string path, SceneObject? parent, CancellationToken token) =>
        InstantiateAsync(path, () => Engine.Assets.InstantiateAsync(path, parent), token);

    public async Task<SceneObject?> InstantiateAsync(
        string path, SceneObject? parent, Vector3 position, Quaternion rotation, bool worldPositionStays, CancellationToken token)
    {
        var instance = await InstantiateAsync(path, () => Engine.Assets.InstantiateAsync(path, parent, position, rotation), token);
        // The engine already had the position; setting it again as the local one makes it count
        // from the parent.
        if (instance is not null && !worldPositionStays) instance.LocalPosition = position;
        return instance;
    }

    public Task<LoadedResource<T>> LoadResource<T>(AssetReference reference, Component? owner, CancellationToken token) where T : class =>
        LoadResource<T>(reference.Key, owner, token);

    public async Task<LoadedResource<T>> LoadResource<T>(string path, Component? owner, CancellationToken token) where T : class
    {
        ArgumentNullException.ThrowIfNull(path);
        if (path.Length == 0) return default;
        if (typeof(T).IsInterface || typeof(T).IsAbstract)
            throw new InvalidOperationException($"Invalid resource type resource type {typeof(T)}, interfaces or abstract types are not allowed");
        // A sprite path "Icons/Coin" becomes "Icons[Coin]" only if nothing is located under the
        // path itself; a path with two slashes stays unchanged.
        var handle = Engine.Assets.LoadAsync<T>(FindAddress<T>(path));
        // Noted before the wait, so that CleanUpEverything also reaches a load still running.
        _loans.Add(new(handle, owner is null ? null : new(owner)));
        try
        {
            await handle.Task.WaitAsync(token);
        }
        catch (Exception)
        {
            // Cancelling the token ends only the wait, so the handle must be released here.
            Release(handle);
            throw;
        }
        return new(this, handle, path);
    }

    /// <summary>
    /// Ends one loan per call, the oldest that matches: an asset loaded twice for one owner needs
    /// two releases.
    /// </summary>
    public void ReleaseResource<T>(T? resource, Component? owner) where T : class
    {
        if (resource is null) return;
        foreach (var loan in _loans)
        {
            if (!Holds(loan.Handle, resource) || !IsOwner(loan.Owner, owner)) continue;
            // This removes from the list being walked, so the loop must be left at once or it
            // would throw.
            Release(loan.Handle);
            return;
        }
        if (resource is SceneObject instance) ReleaseResource(instance);
        else Log.Warning($"Trying to release an unknown object {resource}");
    }

    public void ReleaseResource(SceneObject? instance)
    {
        if (instance is null) return;
        if (_instances.Remove(instance, out var handle)) handle.Release();
        else if (instance.Scene is not null) instance.Destroy();
    }

    /// <summary>Takes back everything that is still lent.</summary>
    public void CleanUpEverything()
    {
        foreach (var handle in _instances.Values) handle.Release();
        _instances.Clear();
        foreach (var loan in _loans) loan.Handle.Release();
        _loans.Clear();
        Engine.Assets.UnloadUnused();
    }

    public void Dispose() => CleanUpEverything();

    internal void Release(AssetHandle handle)
    {
        _loans.RemoveAll(loan => ReferenceEquals(loan.Handle, handle));
        handle.Release();
    }

    /// <summary>
    /// Calls start only for a non-empty path. Cancelling gives null, whereas a cancelled
    /// LoadResource throws.
    /// </summary>
    async Task<SceneObject?> InstantiateAsync(string path, Func<AssetHandle<SceneObject>> start, CancellationToken token)
    {
        ArgumentNullException.ThrowIfNull(path);
        if (path.Length == 0) return null;
        var handle = start();
        try
        {
            await handle.Task.WaitAsync(token);
        }
        catch (OperationCanceledException)
        {
            handle.Release();
            return null;
        }
        catch (Exception)
        {
            handle.Release();
            throw;
        }
        var instance = handle.Result!;
        _instances[instance] = handle;
        return instance;
    }

    /// <summary>Content writes "Icons/Coin" also for the picture "Coin" of the sheet "Icons".</summary>
    static string FindAddress<T>(string path) =>
        typeof(T) == typeof(Sprite) && path.Split('/') is [var sheet, var name] && !Engine.Assets.Locate(path, typeof(T), out _)
            ? $"{sheet}[{name}]"
            : path;

    /// <summary>
    /// A component also matches the loan of the scene object it belongs to.
    /// </summary>
    static bool Holds(AssetHandle handle, object resource) =>
        handle.IsValid && (handle.Result == resource || resource is Component component && handle.Result == component.Owner);

    /// <summary>
    /// An owner already collected matches nobody, not even null, so its loan stays until its handle
    /// is released or everything is cleaned up.
    /// </summary>
    static bool IsOwner(WeakReference<Component>? lender, Component? owner) =>
        lender is null ? owner is null : lender.TryGetTarget(out var known) && known == owner;
}
