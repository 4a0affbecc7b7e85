/*
 * Holds pools by path and remembers for each leased instance which path it came from, so that
 * Recycle needs only the instance. CreatePool must come before Lease, and the template must have
 * loaded in between, which LoadingTask tells. The pools share one root object and one injector.
 */
namespace Corvel.Battle;

/// <summary>One pool for each template, by its path. An instance finds the way back on its own.</summary>
public sealed class ObjectPoolDictionary<T> : IDisposable where T : Component
{
    readonly Dictionary<string, ObjectPool<T>> _variantPools = [];
    readonly Dictionary<T, string> _leasedObjectsHandle = [];
    readonly IAddressableResourceService _addressableResourceService;
    readonly IocContainer? _iocContainer;
    readonly SceneObject _poolRoot;

    public ObjectPoolDictionary(SceneObject poolRoot, IAddressableResourceService service, IocContainer? instanceInjector)
    {
        ArgumentNullException.ThrowIfNull(poolRoot);
        (_poolRoot, _addressableResourceService, _iocContainer) = (poolRoot, service, instanceInjector);
    }

    /// <summary>Ends when every pool that is here now has its template.</summary>
    public Task LoadingTask => Task.WhenAll(_variantPools.Values.Select(pool => pool.LoadingTask!));

    public bool DoesPoolExist(string path) => _variantPools.ContainsKey(path);

    public void CreatePool(string path)
    {
        if (DoesPoolExist(path)) throw new InvalidOperationException($"{path} already registered");
        // Loading begins at once, but with no initial stock the first copy is made at the first
        // lease.
        _variantPools.Add(path, new(path, _poolRoot, _addressableResourceService, initialStock: 0, _iocContainer));
    }

    public T Lease(string path, SceneObject? attachTo)
    {
        if (!_variantPools.TryGetValue(path, out var pool))
            throw new InvalidOperationException($"Can't find a pool for {path}. Create a pool with CreatePool method");
        var instance = pool.Lease(attachTo);
        // Noted only after the pool has handed the instance out, so a lease that throws leaves no
        // entry behind.
        _leasedObjectsHandle[instance] = path;
        return instance;
    }

    public void Recycle(T instance)
    {
        ArgumentNullException.ThrowIfNull(instance);
        // Removing the entry is also the test: a second return of the same instance finds none and
        // throws.
        if (!_leasedObjectsHandle.Remove(instance, out var path))
            throw new InvalidOperationException($"This instance {instance} wasn't leased yet, can't recycle.");
        _variantPools[path].Recycle(instance);
    }

    /// <summary>
    /// Releases the templates only; instances, leased or free, are not destroyed here.
    /// </summary>
    public void Dispose()
    {
        foreach (var pool in _variantPools.Values) pool.Dispose();
    }
}
