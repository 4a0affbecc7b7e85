namespace Orlend.Sdk.PlayerGroups;

using Newtonsoft.Json;

/// <summary>
/// Knows the records of other players and groups by their ids. What is asked for within one frame goes out as one request,
/// and what was answered is kept for a while, across runs if wanted.
/// </summary>
public class DiscoveryControllerBase<TDiscoverable> where TDiscoverable : class, ICacheableDiscoverable
{
    const long OneDay = 24 * 60 * 60 * 1000;

    static readonly Orlend.Sdk.Serializers.JsonSerializer Serializer = new();

    readonly Dictionary<Guid, DiscoveryResult<TDiscoverable>> _results = [];
    ClientContentCache? _fileCache;
    int _maxFileItems;

    protected CommandPipeline Pipeline { get; private set; } = null!;

    protected CancellationToken CancellationToken { get; private set; }

    /// <summary>How many milliseconds a record is believed, from the moment it was asked for.</summary>
    protected long ExpirationTime { get; set; } = OneDay;

    /// <summary>Derived controllers take entries out to have them fetched anew.</summary>
    protected Dictionary<Guid, CacheItem> Cache { get; } = [];

    /// <summary>The ids of the coming request.</summary>
    protected List<string> PendingIds { get; } = [];

    public virtual void Initialize(CommandPipeline pipeline, CancellationToken cancellationToken) =>
        (Pipeline, CancellationToken) = (pipeline, cancellationToken);

    /// <summary>Keeps the latest records in a file. One that cannot be read is forgotten.</summary>
    public void EnableFileCache(int maxItems)
    {
        var log = new PlexaLoggingService("DiscoveryControllerBase");
        _maxFileItems = maxItems;
        _fileCache = new(PlexaContentService.CacheRootPath, FileId, maxFiles: 1, log);
        try
        {
            var saved = _fileCache.GetContentById(FileId) is { } file ? Serializer.Deserialize<CacheItem[]>(file) : null;
            foreach (var item in saved ?? [])
            {
                if (item.Discoverable is { } discoverable && !IsExpired(item)) Cache[discoverable.Id] = item;
            }
        }
        catch (Exception exception)
        {
            log.Warn(() => $"The saved records could not be read: {exception.Message}");
        }
    }

    /// <summary>None for the empty id, and for one that the game service does not know.</summary>
    public async Task<TDiscoverable?> GetAsync(Guid id)
    {
        if (id == Guid.Empty) return null;
        if (GetValidCacheItem(id) is not { } item)
        {
            item = Cache[id] = new() { Time = Pipeline.Time };
            PendingIds.Add(id.ToString());
            if (PendingIds.Count == 1) _ = DiscoverAsync();
        }
        return await item.WaitAsync(CancellationToken);
    }

    /// <summary>The same object as long as its record is valid.</summary>
    public IDiscoveryResult<TDiscoverable> GetDiscoveryResult(Guid id) =>
        _results.TryGetValue(id, out var known) && GetValidCacheItem(id) != null ? known : _results[id] = new(this, id);

    /// <summary>Sends one request for everything that is asked for until the next turn.</summary>
    protected virtual async Task DiscoverAsync()
    {
        await Loop.Turn();
        string[] asked = [.. PendingIds];
        PendingIds.Clear();
        Pipeline.GetDiscoverable<TDiscoverable>(asked, found =>
        {
            foreach (var id in asked.Select(Guid.Parse))
            {
                if (Cache.TryGetValue(id, out var item))
                    item.Discoverable = Array.Find(found ?? [], record => record.Id == id);
            }
            SaveFileCache();
        });
    }

    CacheItem? GetValidCacheItem(Guid id)
    {
        if (!Cache.TryGetValue(id, out var item) || item.IsPending || !IsExpired(item)) return item;
        Cache.Remove(id);
        return null;
    }

    bool IsExpired(CacheItem item) => item.Time + ExpirationTime < Pipeline.Time;

    void SaveFileCache() => _fileCache?.SetContent(
        FileId, null, null, Serializer.Serialize(Cache.Values.OrderByDescending(item => item.Time).Take(_maxFileItems).ToArray()));

    static string FileId => typeof(TDiscoverable).Name;

    /// <summary>A record that was asked for: on its way, here, or known not to exist.</summary>
    protected sealed class CacheItem
    {
        readonly TaskCompletionSource _answered = new();
        TDiscoverable? _discoverable;

        /// <summary>None while the record is on its way, and for one that the game service does not have.</summary>
        [JsonProperty]
        public TDiscoverable? Discoverable
        {
            get => _discoverable;
            set
            {
                _discoverable = value;
                _answered.TrySetResult();
            }
        }

        /// <summary>When it was asked for, on the pipeline's clock.</summary>
        [JsonProperty]
        public long Time { get; set; }

        [JsonIgnore]
        public bool IsPending => !_answered.Task.IsCompleted;

        public async Task<TDiscoverable?> WaitAsync(CancellationToken cancellationToken)
        {
            await _answered.Task.WaitAsync(cancellationToken);
            return _discoverable;
        }
    }
}
