namespace Corvel.Assets;

/// <summary>One asset that is loaded when somebody first asks for it, and held until it is disposed. Whoever asks meanwhile waits for the same load.</summary>
public sealed class AssetResource<T>(string path, Component? owner) : IDisposable where T : class
{
    Task<LoadedResource<T>>? _loading;
    LoadedResource<T> _loaded;

    /// <summary>None until it has been loaded.</summary>
    public T? Asset => _loaded.Asset;

    public async Task<T> LoadAsync(IAddressableResourceService service)
    {
        if (_loaded.Asset is { } known) return known;
        // A load that has failed is no answer for the next one who asks.
        if (_loading is not { IsCompleted: false })
            _loading = service.LoadResource<T>(path, owner, CancellationToken.None);
        _loaded = await _loading;
        return _loaded.Asset!;
    }

    public void Dispose() => _loaded.Dispose();
}
