namespace Corvel.Engine;

using System.Numerics;
using System.Text.Json;

/// <summary>Finds, loads and counts assets by their keys.</summary>
public static class Assets
{
    const string CatalogFolderName = "catalogs";

    static AssetState State => World.Current.Assets;
    internal static List<AssetBundle> LoadedBundleList => State.LoadedBundles;

    // --- What the game may change ---

    /// <summary>Asked in order for every key.</summary>
    public static IList<IAssetLocator> Locators => State.Locators;

    /// <summary>The first one with a location's id fetches it.</summary>
    public static IList<AssetProvider> Providers => State.Providers;

    /// <summary>May replace the URL of every request that is about to be sent.</summary>
    public static Func<string, string>? RequestOverride { get => State.RequestOverride; set => State.RequestOverride = value; }

    /// <summary>May replace the path or URL of every location that is about to be used.</summary>
    public static Func<AssetLocation, string>? IdTransform { get => State.IdTransform; set => State.IdTransform = value; }

    /// <summary>Told of every load that fails, in place of <see cref="LogException"/>.</summary>
    public static Action<AssetHandle, Exception>? ExceptionHandler { get => State.ExceptionHandler; set => State.ExceptionHandler = value; }

    /// <summary>Told of every bundle that has to be fetched, before that begins.</summary>
    public static Action<AssetLocation>? DownloadStarted { get => State.DownloadStarted; set => State.DownloadStarted = value; }

    /// <summary>Something is still on its way from the disk or the net.</summary>
    public static bool IsLoading => State.Operations.Values.Any(operation => !operation.IsDone);

    public static BundleCache BundleCache => State.BundleCache;
    public static IReadOnlyList<AssetBundle> LoadedBundles => State.LoadedBundles;

    /// <summary>Where downloaded catalogs are kept.</summary>
    public static string CatalogFolder => Path.Combine(AppInfo.PersistentPath, CatalogFolderName);

    public static void LogException(AssetHandle handle, Exception exception) => Log.Error($"{handle} could not be loaded", exception);

    // --- Catalogs from the web ---

    /// <summary>Uses the copy on the device, if there is one, and looks for news about it from now on.</summary>
    public static void AddCatalog(RemoteCatalog catalog)
    {
        if (State.RemoteCatalogs.Contains(catalog)) return;
        State.RemoteCatalogs.Add(catalog);
        if (!File.Exists(StoredCatalog(catalog))) return;
        try
        {
            State.Locators.Add(CatalogFile.Read(catalog.Name, File.ReadAllText(StoredCatalog(catalog))));
        }
        catch (Exception exception) when (exception is JsonException or InvalidDataException or KeyNotFoundException or ArgumentException)
        {
            Log.Warning($"The catalog {catalog.Name} was damaged on this device, and is fetched again: {exception.Message}");
            File.Delete(StoredHash(catalog));
        }
    }

    /// <summary>The names of the remote catalogs that differ from those on the device.</summary>
    public static async Task<IReadOnlyList<string>> CheckForCatalogUpdatesAsync()
    {
        var changed = new List<string>();
        foreach (var catalog in State.RemoteCatalogs.ToList())
        {
            var hash = await AssetDownload.ReadTextAsync(catalog.HashUrl);
            if (!File.Exists(StoredHash(catalog)) || await File.ReadAllTextAsync(StoredHash(catalog)) != hash)
                changed.Add(catalog.Name);
        }
        return changed;
    }

    /// <summary>Downloads the named catalogs and uses them from now on. Gives their locators.</summary>
    public static async Task<IReadOnlyList<IAssetLocator>> UpdateCatalogsAsync(IEnumerable<string> names)
    {
        var updated = new List<IAssetLocator>();
        foreach (var name in names.ToList())
        {
            var catalog = State.RemoteCatalogs.Find(other => other.Name == name) ?? throw new InvalidKeyException($"There is no catalog \"{name}\".");
            var json = await AssetDownload.ReadTextAsync(catalog.Url);
            var hash = await AssetDownload.ReadTextAsync(catalog.HashUrl);
            var locator = CatalogFile.Read(name, json);
            State.Locators.RemoveAll(other => other.Name == name);
            State.Locators.Add(locator);
            Directory.CreateDirectory(CatalogFolder);
            await File.WriteAllTextAsync(StoredCatalog(catalog), json);
            await File.WriteAllTextAsync(StoredHash(catalog), hash);
            updated.Add(locator);
        }
        return updated;
    }

    static string StoredCatalog(RemoteCatalog catalog) => Path.Combine(CatalogFolder, Uri.EscapeDataString(catalog.Name) + ".json");
    static string StoredHash(RemoteCatalog catalog) => Path.Combine(CatalogFolder, Uri.EscapeDataString(catalog.Name) + ".hash");

    // --- Loading ---

    /// <summary>Asks the locators in their order; the first that knows the key for the type answers.</summary>
    public static bool Locate(string key, Type type, out IReadOnlyList<AssetLocation> locations)
    {
        foreach (var locator in State.Locators)
            if (locator.Locate(key, type, out locations)) return true;
        locations = [];
        return false;
    }

    public static AssetHandle<T> LoadAsync<T>(string key) where T : class
    {
        if (Locate(key, typeof(T), out var locations)) return new(Open(locations[0], typeof(T)));
        var failed = new AssetOperation($"{typeof(T).Name} \"{key}\"");
        failed.Fail(new InvalidKeyException($"No catalog knows a {typeof(T).Name} with the key \"{key}\"."));
        return new(failed);
    }

    /// <summary>Fetches one location, as the provider of another may want to.</summary>
    public static AssetHandle ProvideResource(AssetLocation location, Type type) => new(Open(location, type));

    /// <summary>Copies the template with this key under a parent. Releasing the handle destroys the copy.</summary>
    public static AssetHandle<SceneObject> InstantiateAsync(string key, SceneObject? parent = null) =>
        Instantiate(key, parent, static template => template.LocalPosition, static template => template.LocalRotation);

    /// <summary>As above, but standing at a place of the world.</summary>
    public static AssetHandle<SceneObject> InstantiateAsync(string key, SceneObject? parent, Vector3 position, Quaternion rotation) =>
        Instantiate(key, parent,
            _ => parent is null ? position : Vector3.Transform(position, parent.WorldToLocal),
            _ => parent is null ? rotation : Quaternion.Inverse(parent.WorldRotation) * rotation);

    static AssetHandle<SceneObject> Instantiate(string key, SceneObject? parent, Func<SceneObject, Vector3> position, Func<SceneObject, Quaternion> rotation)
    {
        var template = LoadAsync<SceneObject>(key);
        var copying = new AssetOperation($"a copy of \"{key}\"");
        var handle = new AssetHandle<SceneObject>(copying);
        copying.LetGo = () =>
        {
            (copying.Result as SceneObject)?.Destroy();
            template.Release();
        };
        template.WhenDone(_ =>
        {
            // Released before the template came.
            if (!template.IsValid) return;
            if (template.Error is { } error) copying.Fail(error, report: false);
            else if (parent is { IsAlive: false }) copying.Fail(new InvalidOperationException($"The parent for \"{key}\" is gone."));
            else copying.Complete(template.Result!.Copy(parent, position(template.Result), rotation(template.Result)));
        });
        return handle;
    }

    /// <summary>Opens the scene with this key. Release the handle after <see cref="UnloadSceneAsync"/>, or let that do it.</summary>
    public static AssetHandle<Scene> LoadSceneAsync(string key, SceneMode mode)
    {
        var template = LoadAsync<SceneObject>(key);
        var opening = new AssetOperation($"scene \"{key}\"") { LetGo = template.Release };
        var handle = new AssetHandle<Scene>(opening);
        _ = OpenNextFrame();
        return handle;

        async Task OpenNextFrame()
        {
            try
            {
                var content = (SceneObject)await template.Task;
                await Loop.NextFrame();
                opening.Complete(Scenes.Open(key, Copier.Copy(content), mode));
            }
            catch (Exception exception)
            {
                opening.Fail(exception, report: template.Error is null);
            }
        }
    }

    /// <summary>Ends the scene and gives the reference to its template back.</summary>
    public static async Task UnloadSceneAsync(AssetHandle<Scene> handle)
    {
        var scene = (Scene)await handle.Task;
        await Loop.NextFrame();
        if (Scenes.Loaded.Contains(scene)) Scenes.Close(scene);
        handle.Release();
    }

    /// <summary>Frees what no object and no handle uses any more, and gives its room back to the system. Whoever watches sees nothing of it.</summary>
    public static void UnloadUnused()
    {
        // It holds up every thread of the program: worlds side by side would only wait for each other.
        if (World.HasNeighbours) return;
        if (World.Current.Pauses == Pauses.Nowhere) FreedMemory.Collect();
        else Task.Run(FreedMemory.CollectBesideFrames);
    }

    // --- Bundles ---

    /// <summary>How many bytes must still be downloaded for all these keys together.</summary>
    public static long DownloadSize(IEnumerable<string> keys) =>
        BundlesOf(keys).Where(NeedsDownload).Sum(bundle => ((BundleRequestOptions)bundle.Data!).BundleSize);

    /// <summary>Downloads the bundles behind any of these keys.</summary>
    /// <param name="autoRelease">Release the handle as soon as the download has ended.</param>
    public static AssetHandle DownloadDependenciesAsync(IEnumerable<string> keys, bool autoRelease)
    {
        var whole = new AssetOperation("the download of bundles");
        var handle = new AssetHandle(whole);
        var parts = BundlesOf(keys).Select(bundle => new AssetHandle(Open(bundle, typeof(BundleResource)))).ToList();
        whole.Parts = [.. parts.Select(part => part.Shared)];
        whole.LetGo = () => parts.ForEach(part => part.Release());
        _ = FinishAsync();
        return handle;

        async Task FinishAsync()
        {
            try
            {
                await Task.WhenAll(whole.Parts.Select(part => part.Task));
                whole.Complete(parts);
            }
            catch (Exception exception)
            {
                whole.Fail(exception, report: false);
            }
            if (autoRelease) handle.Release();
        }
    }

    static List<AssetLocation> BundlesOf(IEnumerable<string> keys)
    {
        var bundles = new List<AssetLocation>();
        foreach (var key in keys)
            if (Locate(key, typeof(object), out var locations))
                bundles.AddRange(locations.SelectMany(location => location.Data is BundleRequestOptions ? [location] : location.Dependencies));
        return [.. bundles.DistinctBy(bundle => bundle.InternalId)];
    }

    /// <summary>Where it comes from matters only once it is fetched.</summary>
    static bool NeedsDownload(AssetLocation bundle) =>
        bundle.Data is BundleRequestOptions options
        && bundle.InternalId.Contains("://", StringComparison.Ordinal)
        && !BundleCache.IsCached(options.BundleName, options.Hash);

    // --- For providers ---

    internal static string ResolveId(AssetLocation location) => State.IdTransform?.Invoke(location) ?? location.InternalId;

    internal static string ResolveRequest(string url) => State.RequestOverride?.Invoke(url) ?? url;

    internal static void ReportFailure(AssetOperation operation, Exception error)
    {
        var handle = new AssetHandle(operation);
        (State.ExceptionHandler ?? LogException)(handle, error);
        handle.Release();
    }

    /// <summary>Joins the load that is under way or done, or starts one.</summary>
    static AssetOperation Open(AssetLocation location, Type type)
    {
        var state = State;
        var key = (location.InternalId, type);
        if (state.Operations.TryGetValue(key, out var known) && known.Error is null) return known;

        var operation = new AssetOperation($"{type.Name} \"{location.PrimaryKey}\"");
        state.Operations[key] = operation;
        var dependencies = location.Dependencies.Select(dependency => new AssetHandle(Open(dependency, dependency.Type))).ToList();
        operation.Parts = [.. dependencies.Select(dependency => dependency.Shared)];
        var provider = state.Providers.Find(provider => provider.ProviderId == location.ProviderId);
        operation.LetGo = () =>
        {
            if (state.Operations.GetValueOrDefault(key) == operation) state.Operations.Remove(key);
            if (operation.Result is { } asset) provider?.Release(location, asset);
            dependencies.ForEach(dependency => dependency.Release());
        };
        if (provider is null) operation.Fail(new InvalidOperationException($"No provider has the id {location.ProviderId}."));
        else _ = ProvideAsync(provider, operation, new(operation, location, type));
        return operation;
    }

    static async Task ProvideAsync(AssetProvider provider, AssetOperation operation, ProvideRequest request)
    {
        try
        {
            foreach (var part in operation.Parts) await part.Task;
            provider.Provide(request);
        }
        catch (Exception exception)
        {
            operation.Fail(exception);
        }
    }
}
