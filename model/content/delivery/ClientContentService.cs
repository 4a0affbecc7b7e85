/*
 * Loads documents made of several parts, and single files, from the web or the disk.
 * LoadContentAsync has FillAsync find the bytes of each part, lets Keep store them in the cache,
 * joins them and leaves the result under the transaction id, where GetContent takes it once.
 * LoadCdnContentAsync asks the cache by url first and downloads only on a miss. Both ways meet in
 * DownloadItemAsync and Verify. The caches are not made for two threads, so they are reached only
 * under _lockObject, which is not held while a download is awaited.
 */
namespace Orlend.Sdk.ModelFramework;

using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text.RegularExpressions;

/// <summary>Brings content to the device: few downloads at a time, each address once, and nothing that the cache has already.</summary>
public partial class ClientContentService : IClientContentService
{
    /// <summary>
    /// Counts document downloads only, since LoadCdnContentAsync does not take the semaphore.
    /// </summary>
    const int ParallelDownloads = 4;

    /// <summary>The game cannot start without its documents: they get as long as the line itself before it is given up.</summary>
    static readonly int[] TunnelPauses = [1, 2, 4, 8, 15];

    /// <summary>In bytes. A single file is a picture, and none needs more.</summary>
    const int LargestFile = 8 * 1024 * 1024;

    /// <summary>
    /// Finished documents by transaction id; each stays in memory until GetContent removes it.
    /// </summary>
    readonly ConcurrentDictionary<Guid, byte[]> _contents = [];
    /// <summary>
    /// Checksums in the order of the items, with an empty array for an item that has none. Written
    /// even when some items failed, but not after a cancellation.
    /// </summary>
    readonly ConcurrentDictionary<(string DefinitionType, string Path), byte[][]> _loadedContent = [];
    readonly SharedDownloads<byte[]?> _downloads = new();
    /// <summary>
    /// DownloadItemAsync compares its client with this one to decide whether to try again, so the
    /// two clients cannot be merged without changing that choice.
    /// </summary>
    readonly HttpClient _documentClient = new();
    /// <summary>
    /// A longer answer makes GetByteArrayAsync throw, which LoadOverHttp turns into null.
    /// </summary>
    readonly HttpClient _fileClient = new() { MaxResponseContentBufferSize = LargestFile };
    readonly SemaphoreSlim _requestSemaphore = new(ParallelDownloads);
    readonly string _cacheRootPath;
    readonly IContentCacheConfiguration? _contentCacheConfiguration;
    readonly ILoggingService _log;

    /// <summary>Guards the caches and their map.</summary>
    readonly Lock _lockObject = new();
    /// <summary>
    /// A null value records that the type has no cache, so that the configuration is asked, and its
    /// absence logged, once for each type.
    /// </summary>
    readonly Dictionary<string, IContentCache?> _caches = [];

    public ClientContentService(string cacheRootPath, IContentCacheConfiguration? contentCacheConfiguration, ILoggingService log)
    {
        _cacheRootPath = cacheRootPath;
        _contentCacheConfiguration = contentCacheConfiguration;
        _log = log;
        _log.Debug(() => "Using cache at " + cacheRootPath);
        // Must come before GetCache makes a cache, because a cache reads its index when it is made
        // and would go on listing files that were deleted.
        if (contentCacheConfiguration is not null)
            ClientContentCache.CheckVersion(cacheRootPath, contentCacheConfiguration.GameVersion, log);
    }

    /// <summary>
    /// Returns true only when every item has its bytes; after false, this call has left nothing for
    /// GetContent. The items themselves are changed, as their Content is filled in.
    /// </summary>
    public async Task<bool> LoadContentAsync(
        Guid transactionId, string definitionType, string path, List<ClientContentItem> items,
        Action? onRequest, Action<int>? onResponse, CancellationToken cancellationToken)
    {
        await FillAsync(items, definitionType, url => LoadSharedAsync(url, onRequest, onResponse, cancellationToken)).ConfigureAwait(false);

        string Exiting() => $"Exiting {nameof(LoadContentAsync)} for definition {definitionType}, path {path}, transaction {transactionId}";
        // LoadSharedAsync answers a cancellation with null, just like a failed download, so only
        // the token tells the two apart here.
        if (cancellationToken.IsCancellationRequested)
        {
            _log.Warn(() => Exiting() + " since cancellation was requested");
            return false;
        }

        // Comes before the check for completeness, so that the parts that did arrive are cached
        // even when others are missing.
        Keep(items, definitionType, path);
        _loadedContent[(definitionType, path)] = [.. items.Select(item => item.Checksum ?? [])];
        if (items.Exists(item => item.Content is null))
        {
            _log.Warn(() => Exiting() + " since all items didn't complete");
            return false;
        }
        _contents[transactionId] = Join(items);
        return true;
    }

    /// <summary>Hands a finished document over; the second time there is none.</summary>
    public byte[]? GetContent(Guid transactionId) => _contents.TryRemove(transactionId, out var content) ? content : null;

    /// <summary>
    /// Keep stores each part with the document's path as its id, which is why the path finds them
    /// here.
    /// </summary>
    public List<byte[]> GetCachedChecksums(string definitionType, string path)
    {
        lock (_lockObject)
            return GetCache(definitionType)?.GetChecksums(path) ?? [];
    }

    /// <summary>Loads a single file, such as a picture; none when it cannot be had.</summary>
    /// <param name="read">Makes of the bytes what is wanted. A file that it refuses is not kept.</param>
    public async Task<T?> LoadCdnContentAsync<T>(string url, string contentType, Func<byte[], T> read, CancellationToken cancellationToken) where T : class
    {
        byte[]? cached;
        lock (_lockObject)
            cached = GetCache(contentType)?.GetContentByUrl(url);
        if (cached is not null) return read(cached);

        var checksum = TryParseChecksum(url);
        if (Verify(url, checksum, await DownloadItemAsync(_fileClient, url, cancellationToken).ConfigureAwait(false)) is not { } content)
            return null;
        var file = read(content);
        // The url serves as id too. Without a checksum in the url, SetContent computes one from
        // the bytes.
        lock (_lockObject)
            GetCache(contentType)?.SetContent(url, url, checksum, content);
        return file;
    }

    /// <summary>The versions of the parts that the last load of a document named.</summary>
    public IEnumerable<byte[]> GetLoadedChecksums(string definitionType, string path) =>
        _loadedContent.GetValueOrDefault((definitionType, path)) ?? [];

    /// <summary>
    /// Three bytes make six digits: a checksum that begins 0a 1b 2c shows as 0a1b2c.
    /// </summary>
    public string GetLoadedChecksumsStringForUiDisplay(string definitionType, string path) =>
        string.Join(' ', GetLoadedChecksums(definitionType, path).Select(checksum => Convert.ToHexStringLower(checksum.Take(3).ToArray())));

    /// <summary>Gives each item its bytes, if they can be had.</summary>
    async Task FillAsync(List<ClientContentItem> items, string definitionType, Func<string, Task<byte[]?>> download)
    {
        // Downloads are started under the lock but awaited after it, since C# allows no await
        // inside a lock and other callers need the caches meanwhile.
        var downloads = new List<(ClientContentItem Item, Task<byte[]?> Task)>();
        lock (_lockObject)
        {
            var cache = GetCache(definitionType);
            foreach (var item in items)
            {
                if (item.Content is { } content)
                {
                    // Only logged here; Keep does the storing once all items are filled.
                    _log.Trace(() => $"Item {item.Url} has {content.Length} bytes of content - adding to cache with checksum {Hex(item.Checksum)}");
                }
                else if (item.Url is { } url)
                {
                    // An item with a url is downloaded without a look into the cache, which serves
                    // only items that have neither content nor url.
                    downloads.Add((item, download(url)));
                }
                else
                {
                    _log.Trace(() => $"Item {Hex(item.Checksum)} has no url, using cache");
                    item.Content = item.Checksum is null ? null : cache?.GetContent(item.Checksum);
                }
            }
        }
        await Task.WhenAll(downloads.Select(entry => entry.Task)).ConfigureAwait(false);
        foreach (var (item, task) in downloads)
            item.Content = Verify(item.Url!, item.Checksum, await task.ConfigureAwait(false));
    }

    /// <summary>
    /// Only the caller's own cancellation becomes null; another OperationCanceledException passes
    /// through. The download itself runs under the token that _downloads hands it, not under the
    /// caller's.
    /// </summary>
    async Task<byte[]?> LoadSharedAsync(string url, Action? onRequest, Action<int>? onResponse, CancellationToken cancellationToken)
    {
        _log.Trace(() => _downloads.IsUnderWay(url) ? $"Item {url} already downloading, using existing task" : $"Adding download task for item {url}");
        try
        {
            // Not on the caller's thread: reading a folder of documents takes a while.
            return await _downloads.GetAsync(
                url, ending => Task.Run(() => ThrottleDownloads(url, onRequest, onResponse, ending), ending), cancellationToken).ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (cancellationToken.IsCancellationRequested)
        {
            _log.Warn(() => $"Exiting download task for {url} since cancellation was requested");
            return null;
        }
    }

    async Task<byte[]?> ThrottleDownloads(string url, Action? onRequest, Action<int>? onResponse, CancellationToken cancellationToken)
    {
        // Stands outside the try: a cancelled wait has taken no slot, and releasing one then would
        // let an extra download in.
        await _requestSemaphore.WaitAsync(cancellationToken).ConfigureAwait(false);
        try
        {
            onRequest?.Invoke();
            var content = await DownloadItemAsync(_documentClient, url, cancellationToken).ConfigureAwait(false);
            // A failed download reports -1, which keeps it apart from an empty one with 0.
            onResponse?.Invoke(content?.Length ?? -1);
            return content;
        }
        finally
        {
            _requestSemaphore.Release();
        }
    }

    /// <summary>
    /// A failed load comes back as null, but a malformed url or an unknown scheme throws.
    /// </summary>
    Task<byte[]?> DownloadItemAsync(HttpClient client, string url, CancellationToken cancellationToken)
    {
        var address = new Uri(url);
        return address.Scheme switch
        {
            "file" => LoadFromDisk(address.LocalPath, cancellationToken),
            "http" or "https" => LoadOverHttp(client, url, client == _documentClient ? TunnelPauses : [], cancellationToken),
            _ => throw new InvalidOperationException("Unknown uri scheme " + address.Scheme),
        };
    }

    /// <param name="pauses">In seconds, before each further try where nobody has answered.</param>
    async Task<byte[]?> LoadOverHttp(HttpClient client, string url, int[] pauses, CancellationToken cancellationToken)
    {
        try
        {
            // With TunnelPauses a document gets six tries with 30 seconds of pauses between them
            // (1 + 2 + 4 + 8 + 15), and holds its download slot throughout. With no pauses the
            // loop is passed over and one try remains.
            foreach (var pause in pauses)
            {
                try
                {
                    // An error status such as 404 does not match the filter below and ends in the
                    // outer catch as null, without another try. Timeouts and cancellation end
                    // there too.
                    return await client.GetByteArrayAsync(url, cancellationToken).ConfigureAwait(false);
                }
                catch (HttpRequestException exception) when (exception.StatusCode is null)
                {
                    _log.Info(() => $"{url} waits for the line: {exception.Message}");
                    await Task.Delay(TimeSpan.FromSeconds(pause), cancellationToken).ConfigureAwait(false);
                }
            }
            // The page that comes with an error status is no content.
            return await client.GetByteArrayAsync(url, cancellationToken).ConfigureAwait(false);
        }
        catch (Exception exception)
        {
            _log.Warn(() => $"Failed to load over http {url}: {exception.Message}");
            return null;
        }
    }

    async Task<byte[]?> LoadFromDisk(string path, CancellationToken cancellationToken)
    {
        try
        {
            // DocumentFolder.Read may return an array that it also hands to later readers, so
            // nobody may write into the result.
            return Directory.Exists(path)
                ? DocumentFolder.Read(path)
                : await File.ReadAllBytesAsync(path, cancellationToken).ConfigureAwait(false);
        }
        catch (Exception exception)
        {
            _log.Warn(() => $"Failed to load from disk {path}: {exception.Message}");
            return null;
        }
    }

    /// <summary>Content that is not what its checksum promises counts as not loaded.</summary>
    byte[]? Verify(string url, byte[]? checksum, byte[]? content)
    {
        // Without a checksum there is nothing to compare, and the bytes pass as they are.
        if (content is null || checksum is null or [] || MD5.HashData(content).AsSpan().SequenceEqual(checksum))
            return content;
        _log.Warn(() => $"Failed to load {url}: {content.Length} bytes came, but not those with checksum {Hex(checksum)}");
        return null;
    }

    void Keep(List<ClientContentItem> items, string definitionType, string path)
    {
        lock (_lockObject)
        {
            if (GetCache(definitionType) is not { } cache) return;
            // SetContent puts each part in front and drops from the end. With a limit of 2 and an
            // empty cache, new parts a, b and c leave c and b.
            foreach (var item in items)
            {
                // What lies on this disk need not lie there twice.
                if (item.Content is not null && (item.Url is null || !new Uri(item.Url).IsFile))
                    cache.SetContent(path, item.Url, item.Checksum, item.Content);
            }
        }
    }

    /// <summary>
    /// Needs the Content of every item, which LoadContentAsync has checked. Parts of 3 and 5 bytes
    /// go to offsets 0 and 3 of an array of 8.
    /// </summary>
    static byte[] Join(List<ClientContentItem> items)
    {
        // A single part is returned without a copy, so the document and the item share one array.
        if (items is [var only]) return only.Content!;
        var joined = new byte[items.Sum(item => item.Content!.Length)];
        var offset = 0;
        foreach (var item in items)
        {
            item.Content!.CopyTo(joined, offset);
            offset += item.Content.Length;
        }
        return joined;
    }

    /// <summary>None for a type of which the device keeps nothing.</summary>
    IContentCache? GetCache(string contentType)
    {
        // Callers must hold _lockObject, since this may add to _caches.
        if (_contentCacheConfiguration is null) return null;
        if (_caches.TryGetValue(contentType, out var known)) return known;

        var maxItems = _contentCacheConfiguration.GetMaxCacheItems(contentType);
        if (maxItems is null) _log.Warn(() => "No ContentCacheConfiguration for " + contentType);
        // A missing limit compares as false, so it gives no cache, just as zero does.
        return _caches[contentType] = maxItems > 0 ? new ClientContentCache(_cacheRootPath, contentType, maxItems.Value, _log) : null;
    }

    static byte[]? TryParseChecksum(string url) =>
        Md5Pattern().Match(url) is { Success: true } match ? Convert.FromHexString(match.Groups[1].ValueSpan) : null;

    static string Hex(byte[]? bytes) => Convert.ToHexStringLower(bytes ?? []);

    /// <summary>
    /// Matches lower-case digits at the end only: a url with a query after them counts as having no
    /// checksum.
    /// </summary>
    [GeneratedRegex(@"\.md5\-([0-9a-f]{32})$")]
    private static partial Regex Md5Pattern();
}
