namespace Corvel.Service;

using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;

/// <summary>
/// Publishes new art as a game service does: packs each folder into a parcel, and writes the catalog that says what is in them
/// and the lists by which devices find the files. A picture lies in its parcel as it would in the game's own assets,
/// but is made of pixels: devices draw no shapes from outside.
/// </summary>
public sealed class ParcelPublisher
{
    const string Build = "Parcels", CatalogAddress = "brox://catalog_brox";

    readonly Dictionary<string, byte[]> files = [];
    readonly List<object> bundles = [], assets = [];
    readonly List<AddressablesItemV2> list = [];

    /// <summary>By their paths below the content address.</summary>
    public IReadOnlyDictionary<string, byte[]> Files => files;

    /// <summary>The parcels of a folder, one from each folder in it.</summary>
    public ParcelPublisher AddAll(string folder)
    {
        foreach (var parcel in Directory.EnumerateDirectories(folder).Order(StringComparer.Ordinal))
            Add(Path.GetFileName(parcel), Directory.EnumerateFiles(parcel, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
                .ToDictionary(file => Path.GetRelativePath(parcel, file).Replace('\\', '/'), File.ReadAllBytes));
        return this;
    }

    /// <returns>The path of the parcel.</returns>
    public string Add(string name, IReadOnlyDictionary<string, byte[]> content)
    {
        var packed = new MemoryStream();
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (path, bytes) in content)
            {
                var entry = zip.CreateEntry(path);
                // The same art is the same parcel, whenever it is packed.
                entry.LastWriteTime = new(2027, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(bytes);
            }
        }
        var parcel = packed.ToArray();
        var hash = Convert.ToHexStringLower(SHA256.HashData(parcel));
        var (key, address) = ($"{name}_{hash}", $"brox://{name}_{hash}");
        bundles.Add(new { key, url = address, hash, size = parcel.Length });
        assets.AddRange(content.Keys.Select(path => new { key = Path.ChangeExtension(path, null), file = path, bundle = key }));
        return Publish(address, $"parcels/{key}", parcel);
    }

    /// <summary>Closes the catalog, and adds to the service's documents what leads there.</summary>
    public void Finish(IDictionary<string, byte[]> documents)
    {
        var catalog = Write(new { bundles, assets });
        Publish(CatalogAddress + ".json", "parcels/catalog.json", catalog);
        Publish(CatalogAddress + ".hash", "parcels/catalog.hash", Encoding.UTF8.GetBytes(Convert.ToHexStringLower(SHA256.HashData(catalog))));
        documents[nameof(AddressablesCatalog)] = Write(new AddressablesCatalog(Build));
        documents[$"{nameof(AddressablesItemV2)}/{Build}"] = [.. list.SelectMany(Write)];
    }

    string Publish(string address, string path, byte[] file)
    {
        files[path] = file;
        list.Add(new() { LoadPath = address, File = path, BuildCommitId = Build });
        return path;
    }

    static byte[] Write(object value) => Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(value));
}
