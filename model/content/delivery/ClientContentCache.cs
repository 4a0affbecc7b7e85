namespace Orlend.Sdk.ModelFramework;

using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

/// <summary>
/// One folder for each type of content: a file for each version, named by its checksum, and an index of what they are,
/// the latest first. The cache may fail at any time without harm: the content is then downloaded again.
/// Not made for two threads at once.
/// </summary>
public sealed class ClientContentCache : IContentCache
{
    const string IndexFile = "index";
    const string VersionFile = "version.txt";

    readonly string _cachePath;
    readonly ILoggingService _log;
    readonly long _maxFiles;
    readonly List<CacheFile> _files;

    public ClientContentCache(string rootPath, string contentType, long maxFiles, ILoggingService log)
    {
        if (string.IsNullOrEmpty(contentType)) throw new ArgumentException("Value not defined", nameof(contentType));
        if (maxFiles < 1) throw new ArgumentException("Value must be greater than 0", nameof(maxFiles));
        if (string.IsNullOrEmpty(rootPath))
            throw new ArgumentException("Value may not be null or empty", nameof(rootPath));
        _cachePath = Path.Combine(rootPath, contentType);
        _maxFiles = maxFiles;
        _log = log;
        _files = ReadIndex();
        _log.Trace(() => $"Content {contentType}, files {_files.Count}");
    }

    /// <summary>
    /// Empties the folder of all caches when another version of the game has filled it. This comes before the first of them is
    /// made: each knows its files from then on.
    /// </summary>
    public static void CheckVersion(string rootPath, string gameVersion, ILoggingService log) => Try(log, () =>
    {
        var versionPath = Path.Combine(rootPath, VersionFile);
        if (File.Exists(versionPath) && File.ReadAllText(versionPath).Trim() == gameVersion) return;
        log.Info(() => "ClientContentCache.CheckVersion clearing cache");
        if (Directory.Exists(rootPath)) Directory.Delete(rootPath, recursive: true);
        Directory.CreateDirectory(rootPath);
        File.WriteAllText(versionPath, gameVersion);
    });

    public List<byte[]> GetChecksums(string id) => [.. _files.Where(file => file.Id == id).Select(file => file.Checksum)];

    public byte[]? GetContent(byte[] checksum)
    {
        var path = GetFilePath(NameOf(checksum));
        _log.Trace(() => "Loading content from cache path " + path);
        try
        {
            var content = File.ReadAllBytes(path);
            return IsMatching(MD5.HashData(content), checksum) ? content : throw new InvalidDataException("Checksum mismatch");
        }
        catch (Exception exception)
        {
            _log.Error(exception.ToString);
            DeleteContent(checksum);
            return null;
        }
    }

    public byte[]? GetContentById(string id) => GetContentOf(_files.Find(file => file.Id == id));

    public byte[]? GetContentByUrl(string url) => GetContentOf(_files.Find(file => file.Url == url));

    public void SetContent(string? id, string? url, byte[]? checksum, byte[] content)
    {
        ArgumentNullException.ThrowIfNull(content);
        _log.Trace(() => $"Updating cache item {id} with content from {url}, {content.Length} bytes");
        if (checksum is null or []) checksum = MD5.HashData(content);

        var isStored = _files.Exists(file => IsMatching(file.Checksum, checksum));
        _files.RemoveAll(file => file.Id == id && IsMatching(file.Checksum, checksum));
        _files.Insert(0, new(id, url, checksum));
        while (_files.Count > _maxFiles)
            EvictOldest();
        if (!isStored) WriteFile(NameOf(checksum), content);
        WriteIndex();
    }

    void EvictOldest()
    {
        var oldest = _files[^1];
        _files.RemoveAt(_files.Count - 1);
        // Documents with the same content share one file.
        if (!_files.Exists(file => IsMatching(file.Checksum, oldest.Checksum))) DeleteFile(NameOf(oldest.Checksum));
    }

    byte[]? GetContentOf(CacheFile? file) => file is null ? null : GetContent(file.Checksum);

    void DeleteContent(byte[] checksum)
    {
        if (_files.RemoveAll(file => IsMatching(file.Checksum, checksum)) > 0) DeleteFile(NameOf(checksum));
        WriteIndex();
    }

    List<CacheFile> ReadIndex()
    {
        var files = new List<CacheFile>();
        Try(() =>
        {
            Directory.CreateDirectory(_cachePath);
            var path = GetFilePath(IndexFile);
            if (File.Exists(path))
                files.AddRange(JsonConvert.DeserializeObject<List<CacheFile>>(File.ReadAllText(path)) ?? []);
        });
        return files;
    }

    void WriteIndex() => WriteFile(IndexFile, Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(_files)));

    /// <summary>The file appears whole or not at all, also when the game is stopped while it writes.</summary>
    void WriteFile(string name, byte[] content) => Try(() =>
    {
        var path = GetFilePath(name);
        _log.Trace(() => $"Writing file {path} to content cache");
        Directory.CreateDirectory(_cachePath);
        File.WriteAllBytes(path + ".new", content);
        File.Move(path + ".new", path, overwrite: true);
    });

    void DeleteFile(string name) => Try(() =>
    {
        var path = GetFilePath(name);
        _log.Trace(() => "DeleteFile " + path);
        File.Delete(path);
    });

    void Try(Action step) => Try(_log, step);

    static void Try(ILoggingService log, Action step)
    {
        try
        {
            step();
        }
        catch (Exception exception)
        {
            log.Error(exception.ToString);
        }
    }

    string GetFilePath(string name) => Path.Combine(_cachePath, name);

    static string NameOf(byte[] checksum) => Convert.ToHexStringLower(checksum);

    static bool IsMatching(byte[] a, byte[] b) => a.AsSpan().SequenceEqual(b);

    sealed record CacheFile(string? Id, string? Url, [property: JsonRequired] byte[] Checksum);
}
