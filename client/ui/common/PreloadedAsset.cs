namespace Corvel.Battle;

/// <summary>Assets of one kind that are loaded together beforehand, so that a running screen never waits for them.</summary>
public sealed class PreloadedAsset<TAsset> : IDisposable where TAsset : class
{
    readonly Dictionary<string, LoadedResource<TAsset>> _loadedAssets = [];
    readonly Dictionary<string, Task<LoadedResource<TAsset>>> _loadingTasks = [];
    readonly IAddressableResourceService _addressableResourceService;
    readonly Component? _parent;

    /// <summary>Loads nothing until it is asked.</summary>
    public PreloadedAsset(Component? parent, IAddressableResourceService addressableResourceService)
    {
        ArgumentNullException.ThrowIfNull(addressableResourceService);
        (_parent, _addressableResourceService) = (parent, addressableResourceService);
    }

    /// <summary>Starts to load one asset for each name of the enumeration, which takes the place of "{0}".</summary>
    public PreloadedAsset(Component? parent, IAddressableResourceService addressableResourceService, string pathTemplate, Type enumType)
        : this(parent, addressableResourceService, FillTemplate(pathTemplate, enumType))
    {
    }

    public PreloadedAsset(Component? parent, IAddressableResourceService addressableResourceService, IEnumerable<string> paths)
        : this(parent, addressableResourceService)
    {
        ArgumentNullException.ThrowIfNull(paths);
        foreach (var path in paths) LoadAssetAsync(path).Forget();
    }

    /// <summary>Ends when everything that is loading now has ended, and fails if some of it has failed.</summary>
    public Task LoadingTask => Task.WhenAll(_loadingTasks.Values);

    public TAsset GetAsset(string path)
    {
        if (_loadingTasks.ContainsKey(path)) throw new InvalidOperationException($"Asset at {path} is still loading");
        return _loadedAssets.TryGetValue(path, out var loaded)
            ? loaded.Asset!
            : throw new InvalidOperationException($"Asset at {path} does not exist");
    }

    public async Task<TAsset> LoadAssetAsync(string path)
    {
        if (_loadedAssets.TryGetValue(path, out var loaded)) return loaded.Asset!;
        if (!_loadingTasks.TryGetValue(path, out var loading))
        {
            loading = LoadAsync(path);
            if (!loading.IsCompletedSuccessfully) _loadingTasks.Add(path, loading);
        }
        return (await loading).Asset!;
    }

    public void Dispose()
    {
        foreach (var loaded in _loadedAssets.Values) loaded.Dispose();
        _loadedAssets.Clear();
    }

    /// <summary>A load that fails stays among the loading ones, and whoever asks for it again hears of the same error.</summary>
    async Task<LoadedResource<TAsset>> LoadAsync(string path)
    {
        var loaded = await _addressableResourceService.LoadResource<TAsset>(path, _parent, CancellationToken.None);
        _loadedAssets.Add(path, loaded);
        _loadingTasks.Remove(path);
        return loaded;
    }

    static IEnumerable<string> FillTemplate(string pathTemplate, Type enumType)
    {
        if (string.IsNullOrEmpty(pathTemplate)) throw new ArgumentNullException(nameof(pathTemplate));
        return Enum.GetNames(enumType).Select(name => string.Format(pathTemplate, name));
    }
}
