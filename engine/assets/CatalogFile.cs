namespace Corvel.Engine;

using System.Text.Json;

/// <summary>The catalog file of a build: its bundles, and the assets in them.</summary>
sealed class CatalogFile
{
    public sealed record Bundle(string Key, string Url, string Name, string Hash, uint Crc, long Size);

    /// <param name="File">The path inside the bundle.</param>
    public sealed record Entry(string Key, string File, string Bundle);

    static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web);

    public List<Bundle> Bundles { get; init; } = [];
    public List<Entry> Assets { get; init; } = [];

    public static LocationMap Read(string name, string json)
    {
        var file = JsonSerializer.Deserialize<CatalogFile>(json, Format) ?? throw new InvalidDataException($"Catalog {name} is empty.");
        var bundles = file.Bundles.ToDictionary(bundle => bundle.Key, bundle =>
            new AssetLocation(bundle.Key, bundle.Url, AssetBundleProvider.StandardId, typeof(BundleResource))
            {
                Data = new BundleRequestOptions { BundleName = bundle.Name, Hash = bundle.Hash, Crc = bundle.Crc, BundleSize = bundle.Size },
            });
        var all = bundles.Values.Concat(file.Assets.SelectMany(asset => Locate(asset, bundles[asset.Bundle])));
        return new(name, all.GroupBy(location => location.PrimaryKey)
            .ToDictionary(group => group.Key, IReadOnlyList<AssetLocation> (group) => [.. group]));
    }

    static IEnumerable<AssetLocation> Locate(Entry asset, AssetLocation bundle) =>
        AssetKinds.All.Where(kind => kind.Extensions.Contains(Path.GetExtension(asset.File)))
            .Select(kind => new AssetLocation(asset.Key, asset.File, FileAssetProvider.Id, kind.Type) { Dependencies = [bundle] });
}
