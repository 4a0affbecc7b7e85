namespace Corvel.Engine;

/// <summary>The state behind <see cref="Assets"/>.</summary>
sealed class AssetState
{
    public AssetState(AppFolders folders)
    {
        BundleCache = new(Path.Combine(folders.Cache, "bundles"));
        Installed = new(folders.Packaged, folders.Built);
        Locators.Add(Installed);
        Locators.Add(new AddressBook(Installed));
        Locators.Add(new FontShelf());
        Providers = [new AssetBundleProvider(), Files];
        Scout = new(Files, Locators);
    }

    public readonly FileAssetProvider Files = new();
    public readonly TemplateScout Scout;
    public readonly AssetFolder Installed;
    public readonly List<IAssetLocator> Locators = [];
    public readonly List<AssetProvider> Providers;
    public readonly List<AssetBundle> LoadedBundles = [];
    public readonly List<RemoteCatalog> RemoteCatalogs = [];
    public readonly BundleCache BundleCache;
    public readonly Dictionary<(string InternalId, Type Type), AssetOperation> Operations = [];
    public Func<string, string>? RequestOverride;
    public Func<AssetLocation, string>? IdTransform;
    public Action<AssetHandle, Exception>? ExceptionHandler;
    public Action<AssetLocation>? DownloadStarted;
}
