namespace Corvel.Battle;

using System.Numerics;

/// <summary>
/// Keeps copies of one template for their next use, the last one returned first, so that effects can come and go in every
/// frame. It grows when it runs empty and never shrinks.
/// </summary>
public sealed class ObjectPool<T> : IDisposable where T : Component
{
    readonly SceneObject _parent;
    readonly IAddressableResourceService? _addressableResourceService;
    readonly IocContainer? _instanceInjector;
    readonly string _prefabPathForException = "";
    readonly Stack<T> _availableObjects = [];
    readonly HashSet<T> _leasedObjects = [];
    T? _prefab;
    LoadedResource<SceneObject> _capturedAddressable;

    /// <summary>Copies a template that is there already.</summary>
    public ObjectPool(T prefab, SceneObject parent, IAddressableResourceService? service, int initialStock, IocContainer? instanceInjector)
    {
        ArgumentNullException.ThrowIfNull(prefab);
        ArgumentNullException.ThrowIfNull(parent);
        (_prefab, _parent, _addressableResourceService, _instanceInjector) = (prefab, parent, service, instanceInjector);
        Stock(initialStock);
    }

    /// <summary>Loads the template first; nothing can be leased before <see cref="LoadingTask"/> has ended.</summary>
    public ObjectPool(string path, SceneObject parent, IAddressableResourceService service, int initialStock, IocContainer? instanceInjector)
    {
        ArgumentNullException.ThrowIfNull(parent);
        (_prefabPathForException, _parent, _addressableResourceService, _instanceInjector) = (path, parent, service, instanceInjector);
        LoadingTask = InitPrefabAsync(initialStock);
        LoadingTask.Forget();
    }

    /// <summary>Ends when the template is there, or fails with it; none when there was nothing to load.</summary>
    public Task? LoadingTask { get; }

    /// <summary>Hands out an instance that hangs on another object and keeps its place in the world.</summary>
    public T Lease(SceneObject? attachTo)
    {
        var instance = Take();
        instance.Owner.SetParent(attachTo, keepWorld: true);
        return HandOut(instance);
    }

    /// <summary>Hands out an instance at a place of the world.</summary>
    public T Lease(Vector3 position)
    {
        var instance = Take();
        instance.Owner.WorldPosition = position;
        return HandOut(instance);
    }

    /// <exception cref="ArgumentException">The instance is not out, or never came from here.</exception>
    public void Recycle(T instance)
    {
        if (!_leasedObjects.Remove(instance))
            throw new ArgumentException($"Can't return an object {instance} which doesn't belong to a pool.");
        instance.Owner.SetParent(_parent, keepWorld: true);
        _availableObjects.Push(instance);
        instance.Owner.SetActive(false);
    }

    /// <summary>Destroys every instance, also those that are out.</summary>
    public void UnloadPoolObjects()
    {
        while (_availableObjects.TryPop(out var free)) free.Owner.Destroy();
        foreach (var leased in _leasedObjects) leased.Owner.Destroy();
        _leasedObjects.Clear();
    }

    /// <summary>Gives the template back; the instances stay.</summary>
    public void Dispose() => _capturedAddressable.Dispose();

    async Task InitPrefabAsync(int initialStock)
    {
        _capturedAddressable = await _addressableResourceService!.LoadResource<SceneObject>(_prefabPathForException, null, CancellationToken.None);
        _prefab = _capturedAddressable.Asset?.Get<T>() ?? throw new InvalidOperationException($"Prefab {_prefabPathForException} is null.");
        Stock(initialStock);
    }

    void Stock(int count)
    {
        for (var i = 0; i < count; i++) _availableObjects.Push(InstantiatePrefab());
    }

    T Take() => _availableObjects.TryPop(out var free) ? free : InstantiatePrefab();

    T HandOut(T instance)
    {
        _leasedObjects.Add(instance);
        instance.Owner.SetActive(true);
        return instance;
    }

    /// <summary>An instance wakes at its first lease, when it has its services.</summary>
    T InstantiatePrefab()
    {
        if (_prefab is null)
            throw new InvalidOperationException(LoadingTask is { IsCompleted: false }
                ? $"The async prefab loading has not been completed yet. Prefab {_prefabPathForException}"
                : $"Prefab {_prefabPathForException} wasn't loaded");
        var copy = _prefab.Owner.CopyInactive(_parent);
        copy.Name = $"{_prefab.Owner.Name}-pool";
        var instance = copy.Get<T>()!;
        _instanceInjector?.Inject(instance);
        return instance;
    }
}
