namespace Corvel.Engine;

/// <summary>A locator that holds all its locations, by key.</summary>
public sealed class LocationMap(string name, IReadOnlyDictionary<string, IReadOnlyList<AssetLocation>> locations) : IAssetLocator
{
    public string Name { get; } = name;
    public IReadOnlyDictionary<string, IReadOnlyList<AssetLocation>> Locations { get; } = locations;

    public bool Locate(string key, Type type, out IReadOnlyList<AssetLocation> found)
    {
        found = Locations.TryGetValue(key, out var all) ? [.. all.Where(location => Fits(location.Type, type))] : [];
        return found.Count > 0;
    }

    /// <summary>A component is found by the template that carries it; which data asset a file holds shows when it is read.</summary>
    static bool Fits(Type there, Type wanted) =>
        there.IsAssignableTo(wanted)
        || there == typeof(SceneObject) && wanted.IsAssignableTo(typeof(Component))
        || there == typeof(DataAsset) && wanted.IsAssignableTo(typeof(DataAsset));
}
