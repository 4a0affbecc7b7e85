namespace Corvel.Assets;

/// <summary>
/// Tells the asset system where the files behind "brox://" addresses lie on the web. The game service publishes a list of them for
/// each build of the art; one of the files is the catalog that says what is in the others.
/// </summary>
public sealed class BroxAddressablesLocator
{
    const string Scheme = "brox://";
    const string VersionKey = "BundleVersion";

    /// <summary>Asked after the installed assets: it adds to them and replaces none.</summary>
    static readonly RemoteCatalog Catalog = new("Brox", Scheme + "catalog_brox.json");

    readonly List<AddressablesItemV2> _items = [];

    [Inject] CommandPipeline _pipeline = null!;
    [Inject] AddressablesRuntimeInformation _runtimeInformation = null!;
    [Inject] BundleDownloader _downloader = null!;
    [Inject] IApplicationReload _applicationReload = null!;
    [Inject] IClientAnalyticsManager _analytics = null!;
    [Inject] ILoggingService _log = null!;

    /// <summary>Fetches the lists, and a new catalog if there is one. A build that uses no remote art asks for nothing.</summary>
    public async Task LoadUpdatesAsync(CancellationToken cancellationToken)
    {
        if (!_runtimeInformation.UseRemoteAddressables) return;
        ForgetCatalogOfOtherVersion();
        Engine.Assets.IdTransform = location => Resolve(location.InternalId);
        Engine.Assets.RequestOverride = Resolve;
        Engine.Assets.ExceptionHandler = OnFailure;
        Engine.Assets.DownloadStarted = location => BundleDownloader.SendAnalyticsStatus(_analytics, "DownloadingResource", location.PrimaryKey);

        foreach (var build in await GetBuildsAsync(cancellationToken))
        {
            var items = await LoadAsync<AddressablesItemV2>($"{nameof(AddressablesItemV2)}/{build}", cancellationToken);
            Report(items.Length, build);
            _items.AddRange(items);
        }
        Engine.Assets.AddCatalog(Catalog);
        var news = await Engine.Assets.CheckForCatalogUpdatesAsync();
        if (news.Count > 0) await Engine.Assets.UpdateCatalogsAsync(news);
        _log.Debug(() => $"Addressables. {_items.Count} files are published, the catalog is {(news.Count > 0 ? "new" : "known")}");
    }

    /// <summary>The game's own build comes first: where two lists name one address, the earlier counts.</summary>
    async Task<IEnumerable<string>> GetBuildsAsync(CancellationToken cancellationToken) =>
        (await LoadAsync<AddressablesCatalog>(nameof(AddressablesCatalog), cancellationToken))
            .Select(catalog => catalog.BuildCommitId).Prepend(_runtimeInformation.BuildCommitId ?? "").Where(build => build.Length > 0);

    async Task<T[]> LoadAsync<T>(string path, CancellationToken cancellationToken) =>
        await _pipeline.LoadContentAsync(typeof(T[]).Name, path, cancellationToken) as T[] ?? throw new InvalidDataException($"The list {path} could not be loaded.");

    /// <summary>A build without files was never published.</summary>
    void Report(int itemCount, string build)
    {
        if (itemCount > 0) _log.Debug(Text);
        else _log.Error(Text);

        string Text() => $"Addressables. Loaded items {itemCount} from version {build}";
    }

    void ForgetCatalogOfOtherVersion()
    {
        if (Prefs.GetString(VersionKey) == AppInfo.Version) return;
        Prefs.SetString(VersionKey, AppInfo.Version);
        if (!Directory.Exists(Engine.Assets.CatalogFolder)) return;
        _log.Warn(() => $"Removing existing addressable catalogs at directory {Engine.Assets.CatalogFolder} due to version mismatch.");
        Directory.Delete(Engine.Assets.CatalogFolder, recursive: true);
    }

    string Resolve(string address)
    {
        if (!address.StartsWith(Scheme, StringComparison.Ordinal)) return address;
        return _items.Find(item => item.LoadPath == address) is { } file ? _pipeline.ResolveCdnUrl(file.File)! : throw new UnknownAddressException(address);
    }

    /// <summary>Who waits for a download deals with its failure. Only a list that lacks a file is mended by a new start.</summary>
    void OnFailure(AssetHandle handle, Exception error)
    {
        Engine.Assets.LogException(handle, error);
        if (error is UnknownAddressException && !_downloader.IsDownloading)
            _applicationReload.ReloadAfterExceptionAsync(error).Forget();
    }

    sealed class UnknownAddressException(string address) : Exception($"No list names the file {address}.");
}
