namespace Corvel.Engine;

/// <summary>Knows where assets are.</summary>
public interface IAssetLocator
{
    string Name { get; }

    /// <summary>Finds what a key stands for, if it can be used as this type.</summary>
    bool Locate(string key, Type type, out IReadOnlyList<AssetLocation> locations);
}
