namespace Corvel.Engine;

using System.Text.Json;

/// <summary>The catalog file of a build: its bundles, and the assets in them.</summary>
sealed class CatalogFile
{
    /// <param name="Key">Its name and, behind "_", its hash, where builds are told apart.</param>
    public sealed record Bundle(string Key, string Url, string Hash, long Size)
    {
        /// <summary>The same in every build.</summary>
        public string Name { get; } = Key.Replace("_" + Hash, "", StringComparison.Ordinal);
    }

    /// <param name="File">The path inside the bundle.</param>
    /// <param name="Bundle">The key of the bundle.</param>
    public sealed record Entry(string Key, string File, string Bundle);

    static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web);

    public List<Bundle> Bundles { get; init; } = [];
    public List<Entry> Assets { get; init; } = [];

    /// <summary>A bundle is found by its key and by its name.</summary>
    public static LocationMap Read(string name, string json)
    {
        var file = JsonSerializer.Deserialize<CatalogFile>(json, Format) ?? throw new InvalidDataException($"Catalog {name} is empty.");
        var bundles = file.Bundles.ToDictionary(bundle => bundle.Key, bundle =>
            new AssetLocation(bundle.Key, bundle.Url, AssetBundleProvider.StandardId, typeof(BundleResource))
            {
                Data = new BundleRequestOptions { BundleName = bundle.Name, Hash = bundle.Hash, BundleSize = bundle.Size },
            });
        return new(name, file.Bundles.SelectMany(bundle => new[] { bundle.Key, bundle.Name }.Distinct().Select(key => (key, bundles[bundle.Key])))
            .Concat(file.Assets.SelectMany(asset => Locate(asset, bundles[asset.Bundle])).Select(asset => (asset.PrimaryKey, asset)))
            .GroupBy(entry => entry.Item1, entry => entry.Item2)
            .ToDictionary(group => group.Key, IReadOnlyList<AssetLocation> (group) => [.. group]));
    }

    static IEnumerable<AssetLocation> Locate(Entry asset, AssetLocation bundle) =>
        AssetKinds.All.Where(kind => AssetBundle.Holds(asset.File) && kind.Extensions.Contains(Path.GetExtension(asset.File)))
            .Select(kind => new AssetLocation(asset.Key, $"{bundle.PrimaryKey}/{asset.File}", FileAssetProvider.Id, kind.Type) { Data = asset.File, Dependencies = [bundle] });
}
