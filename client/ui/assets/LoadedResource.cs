namespace Corvel.Assets;

using Corvel.Engine;

/// <summary>Holds an asset until it is disposed. The empty one holds nothing.</summary>
public readonly struct LoadedResource<T> : IDisposable where T : class
{
    readonly AddressableResourceService? service;
    readonly AssetHandle<T>? handle;

    internal LoadedResource(AddressableResourceService service, AssetHandle<T> handle, string path) =>
        (this.service, this.handle, Path) = (service, handle, path);

    public string? Path { get; }

    public T? Asset => handle is { IsValid: true } ? handle.Result : null;

    public bool IsLoaded => Asset is not null;

    /// <summary>Gives the asset back; a second time does nothing.</summary>
    public void Dispose()
    {
        if (handle is not null) service!.Release(handle);
    }
}
