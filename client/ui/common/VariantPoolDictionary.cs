namespace Corvel.Battle;

/// <summary>Pools for the variants of one thing, whose templates differ in a part of their path.</summary>
public sealed class VariantPoolDictionary<T> : IDisposable where T : Component
{
    readonly bool _errorTolerant;
    readonly string _pathFormat;
    readonly ObjectPoolDictionary<T> _objectPoolDictionary;

    /// <param name="pathFormat">Holds "{0}" in the place of the variant.</param>
    /// <param name="errorTolerant">A variant that nobody has drawn gets no pool, instead of failing the load.</param>
    public VariantPoolDictionary(
        string pathFormat, IReadOnlySet<string> uniqueVariants, SceneObject poolRoot,
        IAddressableResourceService service, bool errorTolerant, IocContainer? instanceInjector)
    {
        if (string.IsNullOrEmpty(pathFormat)) throw new ArgumentNullException(nameof(pathFormat));
        ArgumentNullException.ThrowIfNull(uniqueVariants);
        (_pathFormat, _errorTolerant) = (pathFormat, errorTolerant);
        _objectPoolDictionary = new(poolRoot, service, instanceInjector);
        LoadingTask = LoadPrefabs(uniqueVariants);
    }

    public Task LoadingTask { get; }

    public string FullPath(string variant) =>
        string.IsNullOrEmpty(variant) ? throw new ArgumentNullException(nameof(variant)) : string.Format(_pathFormat, variant);

    public T Lease(string variant, SceneObject? attachTo) => _objectPoolDictionary.Lease(FullPath(variant), attachTo);

    public void Recycle(T instance) => _objectPoolDictionary.Recycle(instance);

    public bool HasPoolFor(string variant) => _objectPoolDictionary.DoesPoolExist(FullPath(variant));

    public void Dispose() => _objectPoolDictionary.Dispose();

    async Task LoadPrefabs(IReadOnlySet<string> variants)
    {
        foreach (var variant in variants)
        {
            var path = FullPath(variant);
            if (Engine.Assets.Locate(path, typeof(SceneObject), out _)) _objectPoolDictionary.CreatePool(path);
            else if (!_errorTolerant) throw new InvalidOperationException($"Resource {path} was not found");
        }
        await _objectPoolDictionary.LoadingTask;
    }
}
