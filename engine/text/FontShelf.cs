namespace Corvel.Engine;

/// <summary>Lets templates name the fonts that came with the program, such as "Title".</summary>
sealed class FontShelf : IAssetLocator
{
    public string Name => "fonts";

    /// <summary>Registered fonts need no file, but errors and caches want a path.</summary>
    public static string PathOf(string name) => $"fonts:{name}";

    public bool Locate(string key, Type type, out IReadOnlyList<AssetLocation> locations)
    {
        locations = type == typeof(FontAsset) && Fonts.Has(key)
            ? [new(key, PathOf(key), FileAssetProvider.Id, type) { Data = new AssetFile(key, null, PathOf(key), () => File.OpenRead(Fonts.FileOf(key))) }]
            : [];
        return locations.Count > 0;
    }
}
