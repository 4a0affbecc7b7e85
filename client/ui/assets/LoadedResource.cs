namespace Corvel.Assets;

/// <summary>Holds an asset until it is disposed. The empty one holds nothing.</summary>
public readonly struct LoadedResource<T> : IDisposable where T : class
{
    readonly AddressableResourceService? _service;
    readonly AssetHandle<T>? _handle;

    internal LoadedResource(AddressableResourceService service, AssetHandle<T> handle, string path) =>
        (_service, _handle, Path) = (service, handle, path);

    public string? Path { get; }

    public T? Asset => _handle is { IsValid: true } ? _handle.Result : null;

    public bool IsLoaded => Asset is not null;

    /// <summary>Gives the asset back; a second time does nothing.</summary>
    public void Dispose()
    {
        if (_handle is not null) _service!.Release(_handle);
    }
}
