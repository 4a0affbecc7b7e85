/*
 * Turns each subfolder of a folder into a zip bundle and offers it through the service's Files and
 * Documents. The constructor does all of this at once: Pack makes the bytes, their hash becomes
 * part of the bundle's name, and Publish stores them and notes a record for the item list. That
 * list is written only after the last Publish, so that it also names the catalog. Mend can later
 * put the sound bytes back under the same path.
 */
namespace Corvel.Service;

using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

/// <summary>
/// Packs art that only this service has: each folder becomes a bundle, and a catalog says what is in them. The bundle "fog" arrives
/// damaged, as long as nobody mends it.
/// </summary>
sealed class ServiceBundles
{
    const string Build = "test-service", Scheme = "brox://", Damaged = "fog";

    /// <summary>Equal files give equal bundles, however often they are packed.</summary>
    static readonly DateTimeOffset Packed = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly GameService service;
    readonly List<object> published = [];
    readonly Dictionary<string, byte[]> sound = [];

    /// <summary>Publishes the bundles of a folder on the service.</summary>
    public ServiceBundles(GameService service, string folder)
    {
        this.service = service;
        var (bundles, assets) = (new List<object>(), new List<object>());
        foreach (var source in Directory.EnumerateDirectories(folder).Order(StringComparer.Ordinal))
        {
            var (name, data) = (Path.GetFileName(source), Pack(source));
            var hash = Convert.ToHexStringLower(SHA256.HashData(data));
            var key = $"{name}_{hash}";
            bundles.Add(new { key, url = Scheme + key, hash, size = data.Length });
            // An asset's key is its path without the extension: art/tree.png is found as art/tree.
            assets.AddRange(FilesIn(source).Select(file => new { key = Path.ChangeExtension(file, null), file, bundle = key }));
            Publish(key, data);
            if (name == Damaged) sound[PathOf(key)] = data;
        }
        var catalog = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(new { bundles, assets }));
        Publish("catalog_brox.json", catalog);
        Publish("catalog_brox.hash", Encoding.UTF8.GetBytes(Convert.ToHexStringLower(SHA256.HashData(catalog))));
        service.Documents[nameof(AddressablesCatalog)] = Write([new { BuildCommitId = Build }]);
        service.Documents[$"{nameof(AddressablesItemV2)}/{Build}"] = Write(published);
        // This comes after hashing, so the catalog still gives the hash of the sound data, and
        // Mend makes the two agree again.
        foreach (var (path, data) in sound) service.Files[path] = Damage(data);
    }

    public void Mend()
    {
        foreach (var (path, data) in sound) service.Files[path] = data;
    }

    void Publish(string name, byte[] data)
    {
        service.Files[PathOf(name)] = data;
        published.Add(new { LoadPath = Scheme + name, File = PathOf(name), BuildCommitId = Build });
    }

    static string PathOf(string name) => $"bundles/{name}";

    static byte[] Pack(string folder)
    {
        using var packed = new MemoryStream();
        // The archive must be closed before ToArray, since a zip's directory is written only then.
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            foreach (var file in FilesIn(folder))
            {
                var entry = archive.CreateEntry(file);
                entry.LastWriteTime = Packed;
                using var content = entry.Open();
                content.Write(File.ReadAllBytes(Path.Combine(folder, file)));
            }
        }
        return packed.ToArray();
    }

    /// <summary>
    /// Ordinal order and forward slashes keep entry names and their sequence equal on every system;
    /// otherwise equal files could give another hash.
    /// </summary>
    static IEnumerable<string> FilesIn(string folder) => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/')).Order(StringComparer.Ordinal);

    static byte[] Damage(byte[] data)
    {
        var damaged = data.ToArray();
        // One flipped bit changes the hash but not the length, so the size in the catalog still
        // fits.
        damaged[damaged.Length / 2] ^= 1;
        return damaged;
    }

    /// <summary>
    /// Records follow each other with no separator or enclosing array, as in {"a":1}{"a":2}.
    /// </summary>
    static byte[] Write(IEnumerable<object> records) => Encoding.UTF8.GetBytes(string.Concat(records.Select(JsonConvert.SerializeObject)));
}
