namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// The device's store of discoverable records. Online the game service keeps them and this service does nothing; offline
/// each record is a file, from which the game answers its own searches.
/// </summary>
/// <param name="folder">What the device keeps for the game; none online.</param>
public sealed class PlexaDiscoveryService(string? folder) : IDiscoveryService
{
    const string Folder = "Discovery";

    static readonly ILog Log = LogManager.GetLogger<PlexaDiscoveryService>();

    readonly JsonSerializer _serializer = new();

    public void SaveDiscoverable(Guid id, IDiscoverable discoverable) => SaveDiscoverable(id.ToString(), discoverable);

    public void SaveDiscoverable(string id, IDiscoverable discoverable)
    {
        if (folder is null) return;
        var path = GetPath(folder, discoverable.GetType().Name, id);
        Log.Debug(() => $"Save discoverable: {path}");
        var record = _serializer.Serialize(discoverable);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            // Written beside its place first, so that a crash leaves the old record or the new one, never half of one.
            var unfinished = path + ".new";
            File.WriteAllBytes(unfinished, record);
            File.Move(unfinished, path, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The record only helps others to find somebody: a full disk must not fail the command that sends it.
            Log.Warn(() => $"The record {path} cannot be written: {exception.Message}");
        }
    }

    /// <summary>The stored record as JSON, or none.</summary>
    public byte[]? LoadDiscoverable(string typeName, string id)
    {
        if (folder is null) return null;
        var path = GetPath(folder, typeName, id);
        Log.Debug(() => $"Load discoverable: {path}");
        if (File.Exists(path)) return File.ReadAllBytes(path);
        Log.Warn(() => $"No discovery at path: '{path}'");
        return null;
    }

    /// <summary>Forgets all records of this device.</summary>
    public void ClearAllPlayerDiscoverables()
    {
        if (folder is null || !Directory.Exists(Path.Combine(folder, Folder))) return;
        foreach (var path in Directory.GetFiles(Path.Combine(folder, Folder)))
        {
            Log.Info(() => $"Deleting discoverable: {path}");
            File.Delete(path);
        }
    }

    public void SaveDiscoverable(DiscoverySink sink, Guid id, IDiscoverable discoverable)
    {
    }

    public void SaveDiscoverable(DiscoverySink sink, string id, IDiscoverable discoverable)
    {
    }

    public void CreateIfNotExist(Guid id, IDiscoverable discoverable)
    {
    }

    public void CreateIfNotExist(string id, IDiscoverable discoverable)
    {
    }

    public bool TryCreateDiscoverable(DiscoverySink sink, Guid id, IDiscoverable discoverable) => false;

    public bool TryCreateDiscoverable(DiscoverySink sink, string id, IDiscoverable discoverable) => false;

    public Task CreateAsync(Guid id, IDiscoverable discoverable) => throw OnlyOnTheGameService();

    public Task CreateAsync(string id, IDiscoverable discoverable) => throw OnlyOnTheGameService();

    public Task CreateAsync(DiscoverySink sink, Guid id, IDiscoverable discoverable) => throw OnlyOnTheGameService();

    public Task CreateAsync(DiscoverySink sink, string id, IDiscoverable discoverable) => throw OnlyOnTheGameService();

    public Task UpsertAsync(Guid id, IDiscoverable discoverable) => throw OnlyOnTheGameService();

    public Task UpsertAsync(string id, IDiscoverable discoverable) => throw OnlyOnTheGameService();

    public Task UpsertAsync(DiscoverySink sink, Guid id, IDiscoverable discoverable) => throw OnlyOnTheGameService();

    public Task UpsertAsync(DiscoverySink sink, string id, IDiscoverable discoverable) => throw OnlyOnTheGameService();

    public Task<T> GetAsync<T>(string id) where T : IDiscoverable => throw OnlyOnTheGameService();

    public Task<T> GetAsync<T>(DiscoverySink sink, string id) where T : IDiscoverable => throw OnlyOnTheGameService();

    public Task<IReadOnlyList<T>> QueryAsync<T>(DiscoveryQueryBuilder<T> query) where T : IDiscoverable =>
        throw OnlyOnTheGameService();

    public Task<IReadOnlyList<T>> QueryAsync<T>(DiscoverySink sink, DiscoveryQueryBuilder<T> query)
        where T : IDiscoverable => throw OnlyOnTheGameService();

    static NotImplementedException OnlyOnTheGameService() => new("Only the game service searches discoverable records.");

    static string GetPath(string folder, string typeName, string id)
    {
        ThrowIfNoFileName(typeName, nameof(typeName));
        ThrowIfNoFileName(id, nameof(id));
        return Path.Combine(folder, Folder, $"{typeName}_{id}.txt");
    }

    // Ids come from other players' data too: none may lead out of the folder.
    static void ThrowIfNoFileName(string name, string parameter)
    {
        if (name.AsSpan().ContainsAny('/', '\\'))
            throw new ArgumentException($"'{name}' cannot name a discoverable: it contains a path separator", parameter);
    }
}
